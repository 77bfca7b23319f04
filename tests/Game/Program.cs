using System.Diagnostics;
using System.Reflection;
using Xunit.MicrosoftTestingPlatform;
using Xunit.Runner.InProc.SystemConsole;

namespace TessaSort.Tests;

/// <summary>
/// Games share their static names, so a process plays one at a time. For <c>dotnet test</c>, each subsystem therefore has its
/// own, side by side; whoever names the tests that he wants gets them from a single one.
/// </summary>
static class Program
{
    static async Task<int> Main(string[] args)
    {
        if (!args.Contains("--server"))
            return await ConsoleRunner.Run(args);
        if (args.Any(arg => arg.StartsWith("--filter") || arg is "--list-tests" or "--help"))
            return await TestPlatformTestFramework.RunAsync(args, SelfRegisteredExtensions.AddSelfRegisteredExtensions);
        var rooms = Assembly.GetExecutingAssembly().GetTypes().Where(HasTests).ToLookup(type => type.Namespace);
        var shares = rooms.SelectMany(static room => room).GroupBy(ShareOf, type => type.FullName!);
        // By this, the command knows that they belong together.
        Environment.SetEnvironmentVariable("TESTINGPLATFORM_DOTNETTEST_EXECUTIONID", $"{Guid.NewGuid():N}");
        return (await Task.WhenAll(shares.Select(Run))).Max();

        // To begin takes a process longer than a few small tests do, so that they share one.
        string? ShareOf(Type type) =>
            type.IsDefined(typeof(LongAttribute)) ? type.FullName
            : rooms[type.Namespace].Count() < 5 ? "small"
            : type.Namespace;

        async Task<int> Run(IEnumerable<string> share)
        {
            using var process = Process.Start(Environment.ProcessPath!, [.. args, "--filter-class", .. share]);
            await process.WaitForExitAsync();
            return process.ExitCode;
        }
    }

    static bool HasTests(Type type) =>
        !type.IsAbstract && type.GetMethods().Any(method => method.GetCustomAttributes<FactAttribute>(inherit: true).Any());
}

/// <summary>Tests that take so long that they get a process of their own.</summary>
[AttributeUsage(AttributeTargets.Class)]
sealed class LongAttribute : Attribute;
