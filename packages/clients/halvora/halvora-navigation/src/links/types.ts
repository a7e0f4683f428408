export type LinkParams = Readonly<Record<string, unknown>>;

/** The Branch SDK, which knows through which link the app was installed or opened. */
export interface LinkSdk {
  getReferringParams(): Promise<LinkParams | null>;
  subscribe(onLink: (params: LinkParams) => void, onError: (error: Error) => void): () => void;
}
