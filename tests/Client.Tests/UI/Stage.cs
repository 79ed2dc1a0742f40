using GameUtils;
using Vantor.ABManager;
using Vantor.Controller.Loading;
using Vantor.Net;
using Vantor.SDK;
using Vantor.UI.Base;

namespace Vantor.Tests.UI;

/// <summary>Runs the user interface without the rest of the game.</summary>
internal sealed class Stage : IDisposable
{
    private const double _frameSeconds = 1.0 / 30;

    private readonly Headless _platform = new();
    private readonly string _folder = Directory.CreateTempSubdirectory("vantor-test-").FullName;
    private readonly List<string> _errors = [];

    public Stage(int width = 1280, int height = 720)
    {
        Folders.Data = _folder;
        _platform.WindowSize = new(width, height);
        SystemClockHelper.Clock = Clock;
        Log.Enabled = false; // only turns off the console: OnLogged still receives all messages
        Log.Written += OnLogged;
        Loop.Start(_platform);
        RoutineRunner.Run(AssetBundleLoader.GetInstance().InitAssetBundleLoader());
        Scene.Load(static () =>
        {
            new SceneObject("Main Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
            BaseCanvas.Build(new SceneObject("UICamera").AddComponent<Camera>());
        });
        Pass(_frameSeconds);
        var root = new SceneObject("Root");
        root.AddComponent<NetManager>();
        root.AddComponent<UIMgr>();
    }

    public static UIMgr Panels => UIMgr.instance;

    /// <summary>The device's clock, which advances with each frame. To simulate that the device sleeps, advance only the clock.</summary>
    public ManualClock Clock { get; } = new();

    /// <summary>Panels that have opened or closed since <see cref="RecordPanelEvents"/>, such as "close MailListPanel".</summary>
    public List<string> PanelEvents { get; } = [];

    /// <summary>Loads the game's tables. Texts and skins don't need them.</summary>
    public static void LoadTables()
    {
        var loading = new Loading_GameData();
        while (loading.GetLoadingStatus() != LoadingStatus2.Loading_Over)
        {
            RoutineRunner.Run(loading.DoLoad());
        }
    }

    /// <summary>Starts to record the panels that open and close.</summary>
    public void RecordPanelEvents()
    {
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_Guide_OpenPanel, Note);
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_Guide_ClosePanel, Note);

        bool Note(SysMessageTypes kind, int layer, object? name)
        {
            var panel = ((string)name!).Split('.')[^1];
            PanelEvents.Add(kind == SysMessageTypes.SMT_Guide_OpenPanel ? $"open {panel} on {(UILayer)layer}" : $"close {panel}");
            return false; // SysMessageMgr ignores the return value
        }
    }

    public void Resize(int width, int height) => _platform.WindowSize = new(width, height);

    /// <summary>Lets time pass, frame by frame.</summary>
    public void Pass(double seconds, double frame = _frameSeconds)
    {
        for (var left = seconds; left > 1e-9; left -= frame)
        {
            Clock.Pass(frame);
            _platform.RunFrame(frame);
            SysMessageMgr.GetInstance().DeliverPosted();
        }
    }

    /// <summary>Touches a point of the screen for one frame.</summary>
    public void Tap(Vector2 point)
    {
        Input.Feed.Finger(0, point, isDown: true);
        Pass(_frameSeconds);
        Input.Feed.Finger(0, point, isDown: false);
        Pass(_frameSeconds);
    }

    /// <summary>Returns the logged errors and forgets them. Errors that remain fail the test at its end.</summary>
    public string[] TakeErrors()
    {
        string[] errors = [.. _errors];
        _errors.Clear();
        return errors;
    }

    public void Dispose()
    {
        Loop.Stop();
        ProcessWide.RunResets();
        Log.Written -= OnLogged;
        Settings.Flush();
        TestWait.DeleteFolder(_folder);
        Assert.True(_errors.Count == 0, string.Join("\n", _errors));
    }

    private void OnLogged(LogLevel level, string message)
    {
        if (TestGame.IsFault(level, message))
        {
            _errors.Add(message);
        }
    }
}
