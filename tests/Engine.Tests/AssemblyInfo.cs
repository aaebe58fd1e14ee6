// The engine and the game keep static state, so their tests run one after another.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
