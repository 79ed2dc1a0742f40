using System.Reflection;
using Vantor.Tests.Quests;
using Vantor.Tests.Weeks;
using Xunit.Sdk;
using Xunit.v3;

[assembly: TestFramework(typeof(Vantor.Tests.ParallelTestFramework))]

namespace Vantor.Tests;

/// <summary>Shares the tests among several processes: each test class is run by the first process that claims it in a common folder.</summary>
public sealed class ParallelTestFramework : XunitTestFramework
{
    protected override ITestFrameworkExecutor CreateExecutor(Assembly assembly) => new Executor(new XunitTestAssembly(assembly));

    private sealed class Executor(IXunitTestAssembly assembly) : XunitTestFrameworkExecutor(assembly)
    {
        public override async ValueTask RunTestCases(
            IReadOnlyCollection<IXunitTestCase> testCases, IMessageSink executionMessageSink, ITestFrameworkExecutionOptions executionOptions, CancellationToken cancellationToken) =>
            await new Runner().Run(TestAssembly, testCases, executionMessageSink, executionOptions, cancellationToken);
    }

    private sealed class Runner : XunitTestAssemblyRunner
    {
        private const string _folderVariable = "TAKEN_TESTS";

        /// <summary>Test classes that take long, although they have few tests.</summary>
        private static readonly string[] _slowClasses = [typeof(EightWeeksTests).FullName!, typeof(BattlePowerTests).FullName!, typeof(TutorialTests).FullName!];

        /// <summary>The folder in which the processes claim test classes; null if this process runs all tests.</summary>
        private readonly string? _claimFolder = Environment.GetEnvironmentVariable(_folderVariable);

        // Hides the variable from test programs that a test starts. They run all their tests.
        public Runner() => Environment.SetEnvironmentVariable(_folderVariable, null);

        /// <summary>Runs the longest classes first, so that all processes end at about the same time.</summary>
        protected override List<(IXunitTestCollection Collection, List<IXunitTestCase> TestCases)> OrderTestCollections(XunitTestAssemblyRunnerContext ctxt) =>
            [.. base.OrderTestCollections(ctxt).OrderByDescending(static collection => _slowClasses.Contains(collection.TestCases[0].TestClassName)).ThenByDescending(static collection => collection.TestCases.Count)];

        protected override ValueTask<RunSummary> RunTestCollection(
            XunitTestAssemblyRunnerContext ctxt, IXunitTestCollection testCollection, IReadOnlyCollection<IXunitTestCase> testCases) =>
            _claimFolder == null || Claim(Path.Combine(_claimFolder, testCollection.UniqueID)) ? base.RunTestCollection(ctxt, testCollection, testCases) : default;

        /// <summary>Creates the file that claims a test class. Returns false if another process has already done so.</summary>
        private static bool Claim(string claimFile)
        {
            try
            {
                using var claim = new FileStream(claimFile, FileMode.CreateNew);
                return true;
            }
            catch (IOException) when (File.Exists(claimFile))
            {
                return false;
            }
        }
    }
}
