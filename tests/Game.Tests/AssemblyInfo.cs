// The engine and the game keep static state, so the tests of one project run one after another.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
