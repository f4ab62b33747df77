// Only needed on phones: browsers report by themselves whether they are online.
export {};
