using Xunit.Abstractions;
using Xunit.Sdk;

namespace Sorvik.Engine.Tests;

/// <summary>Runs the tests without an SDK: CI starts this program under Wine, to try them with Windows' runtime and rules for files.</summary>
internal static class Program
{
    private static int Main(string[] arguments)
    {
        if (arguments is [var folder]) SettingsSaver.Run(folder);
        using var report = new Report();
        using var framework = new XunitTestFramework(new NullMessageSink());
        using var executor = framework.GetExecutor(typeof(Program).Assembly.GetName());
        executor.RunAll(report, new Defaults(), new Defaults());
        return report.Wait() ? 0 : 1;
    }

    private sealed class Defaults : ITestFrameworkDiscoveryOptions, ITestFrameworkExecutionOptions
    {
        public T GetValue<T>(string name) => default!;
        public void SetValue<T>(string name, T value) { }
    }

    private sealed class Report : LongLivedMarshalByRefObject, IMessageSink, IDisposable
    {
        private readonly ManualResetEventSlim ended = new();
        private int passed, others;

        /// <summary>Names each test before it runs, so that the last name tells where the program has stopped.</summary>
        public bool OnMessage(IMessageSinkMessage message)
        {
            if (message is ITestStarting { Test.DisplayName: var name }) Console.WriteLine(name);
            if (message is ITestPassed) passed++;
            if (message is ITestSkipped or IFailureInformation) others++;
            if (message is ITestSkipped { Reason: var reason }) Console.WriteLine($"SKIPPED: {reason}");
            if (message is IFailureInformation failure)
                Console.WriteLine($"FAILED: {string.Join('\n', failure.Messages)}\n{string.Join('\n', failure.StackTraces)}");
            if (message is ITestAssemblyFinished) ended.Set();
            return true;
        }

        /// <summary>Whether there were tests, and all have passed.</summary>
        public bool Wait()
        {
            ended.Wait();
            Console.WriteLine($"{passed} passed, {others} failed or skipped");
            return passed > 0 && others == 0;
        }

        public void Dispose() => ended.Dispose();
    }
}
