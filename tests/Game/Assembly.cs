using Xunit.Sdk;
using Xunit.v3;

// Games share their static names, so they play one after the other.
[assembly: Parallelization(Mode = ParallelMode.None)]
