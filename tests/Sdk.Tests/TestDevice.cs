using System.Diagnostics;

namespace Vantor.SDK.Tests;

/// <summary>
/// A device that runs the SDK, with a simulated <see cref="Gateway"/> to the publisher's web services. Its clock only moves when a test advances it.
/// </summary>
internal sealed class TestDevice : IDisposable
{
    private readonly Headless _platform = new();
    private readonly string _folder = Directory.CreateTempSubdirectory("sdk-test-").FullName;
    private readonly TestClock _clock = new();

    public TestDevice()
    {
        Folders.Data = _folder;
        Log.Enabled = false;
        Log.Written += OnLogged;
        Addresses = [Gateway.Address];
        Start();
    }

    public Gateway Gateway { get; } = new();

    /// <summary>Addresses at which the SDK looks for the gateway. At first, only that of <see cref="Gateway"/>.</summary>
    public List<string> Addresses { get; }

    /// <summary>Addresses and keys of the other servers, by the names of their settings.</summary>
    public Dictionary<string, string> ServerSettings { get; } = [];

    public List<string> Logged { get; } = [];

    /// <summary>The device's phone features, such as push messages. They do nothing unless a test sets its own.</summary>
    public Phone Phone { get; set; } = new();

    /// <summary>Called with the text of a question. Returns whether the player agrees.</summary>
    public Func<string, bool> Answer { get; set; } = static _ => true;

    /// <summary>Token of the passport account (an account of the publisher) with which the player signs in; null if the player cancels.</summary>
    public string? Passport { get; set; }

    /// <summary>Result of signing in with Apple; null if the player cancels or the device doesn't support it.</summary>
    public VantorAppleAccountAuthorizationProfile? Apple { get; set; }

    public string Folder => _folder;

    public void Pass(TimeSpan time) => _clock.Now += time;

    /// <summary>Ends the program and starts it again.</summary>
    public void Restart()
    {
        End();
        Start();
    }

    /// <summary>Starts a task, lets frames pass until it has ended, and returns its result.</summary>
    public T Finish<T>(Func<Task<T>> work)
    {
        var task = work();
        var waited = Stopwatch.StartNew();
        while (!task.IsCompleted)
        {
            Assert.True(waited.Elapsed < TestWait.Timeout, "the task hasn't ended in time");
            _platform.RunFrame(1 / 30.0);
            Thread.Yield();
        }
        return task.Result;
    }

    /// <summary>Starts a task, and lets frames pass until it has ended.</summary>
    public void Finish(Func<Task> work) => Finish(async () =>
    {
        await work();
        return true;
    });

    public void Dispose()
    {
        End();
        Log.Written -= OnLogged;
        Gateway.Dispose();
        TestWait.DeleteFolder(_folder);
    }

    /// <summary>Ends the program like the game does, after everything has been saved.</summary>
    private static void End()
    {
        VantorSession.Flush();
        EventHub.SharedInstance.Finish();
        Loop.Stop();
        Shared.Reset(); // removes the SDK's singletons
    }

    private void Start()
    {
        Loop.Start(_platform);
        SystemClockHelper.Clock = _clock;
        VantorConfigurationManager.Configurate(new TestConfiguration(this));
    }

    private void OnLogged(LogLevel level, string text)
    {
        lock (Logged)
        {
            Logged.Add(text);
        }
    }

    private sealed class TestClock : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2030, 1, 1, 12, 0, 0, TimeSpan.Zero);

        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override DateTimeOffset GetUtcNow() => Now;

        public override long GetTimestamp() => Now.Ticks;
    }

    private sealed class TestConfiguration(TestDevice device) : VantorConfigurationProvider(gameId: "10000100001")
    {
        public override string SecretKey => Gateway.Key;

        public override VantorBehaviour Behaviour { get; } = new SceneObject("SDK").AddComponent<VantorBehaviour>();

        public override Phone Phone => device.Phone;

        public override IReadOnlyList<string> ServiceAddresses => device.Addresses;

        public override IReadOnlyList<string> ConfigAddresses => device.ServerSettings.TryGetValue("ConfigServer", out var server) ? [server] : device.Addresses;

        public override IReadOnlyList<string> Domains => ["publisher.example", "papers.example"];

        public override IReadOnlyList<string> TimeServers => [];

        public override string EventServer => device.ServerSettings.GetValueOrDefault(nameof(EventServer), "");

        public override string EventKey => device.ServerSettings.GetValueOrDefault(nameof(EventKey), "");

        public override string ReportKey => device.ServerSettings.GetValueOrDefault(nameof(ReportKey), "");

        public override string GetWebsite(string edition) => device.ServerSettings.GetValueOrDefault("PagesServer" + edition, "");

        public override string AppVersionName => "1.0.4";

        public override int AppVersionCode => 5;

        public override string PackageName => "game";

        public override Task<bool> Ask(string title, string message, string confirm, string cancel) => Task.FromResult(device.Answer(message));

        public override void StopAsking()
        {
        }

        public override void ShowBusy(bool isBusy)
        {
        }

        public override T ShowScreen<T>(string skin) => throw new NotSupportedException();

        public override void HideScreen(VantorScreen screen) => throw new NotSupportedException();

        public override Task<string?> AskForPassport() => Task.FromResult(device.Passport);

        public override Task<VantorAppleAccountAuthorizationProfile?> AskForApple() => Task.FromResult(device.Apple);
    }
}
