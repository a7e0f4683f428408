import { useTheme } from 'halvora-components';
import { getBlogSupportedLang, InsertedTypography } from 'halvora-elements';
import { type TextKey, useLang, useTranslate } from 'halvora-localization';
import { openPage } from 'halvora-utils';

/** Explains what the numbers of a panel are based on, and links to an article. */
export function Hint({ text, article }: { text: TextKey; article: string }) {
  const { t } = useTranslate();
  const { lang } = useLang();
  const { links } = useTheme();
  const open = () => openPage(article.replace('{{lang}}', getBlogSupportedLang(lang)));
  return (
    <InsertedTypography
      size="small"
      role="tertiary"
      insertedColor={links.roles.primary.colors.default}
      insertedDecoration="underline"
      insertedItems={[{ key: 'LEARN_MORE', onPress: open }]}
    >
      {t(text)}
    </InsertedTypography>
  );
}
