// The engine keeps one loop for the process, so tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
