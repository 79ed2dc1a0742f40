using BenchmarkDotNet.Running;

// Runs the benchmarks that the command line selects. Without arguments, lists them and asks for a choice.
BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args);
