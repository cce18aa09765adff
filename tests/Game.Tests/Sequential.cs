// Clock, random numbers, scene and profile are process-wide, as the game uses them: tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
