// Clock, random numbers, scene and profile are process-wide state, so tests run one at a time.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
