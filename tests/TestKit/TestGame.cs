using System.Diagnostics;
using System.Runtime.CompilerServices;
using GameUtils;
using Vantor.Data.Scheme.Mgr;
using Vantor.Game;
using Vantor.LocalServices;
using Vantor.Net;
using Vantor.Net.Msg;
using Vantor.SDK;
using Vantor.Sys;
using Vantor.Sys.Activity;
using Vantor.Sys.Player;
using Vantor.Tools;
using Vantor.UI.Activity.TrigerGiftBag;
using Vantor.UI.Base;
using Vantor.UI.CommonDialogBox;
using Vantor.UI.Login;
using Vantor.UI.Mgr;

namespace Vantor.Tests;

/// <summary>The whole game from its first scene on, without a window and with its own local servers.</summary>
/// <remarks>
/// An error in the log, or a shown text that is missing in the content, fails the running test.
/// </remarks>
public sealed class TestGame : IDisposable
{
    private const double _frame = 1.0 / 30;

    /// <summary>Length of a frame that lets the game and its servers work while almost no game time passes, in seconds.</summary>
    private const double _instant = 0.0001;

    /// <summary>The key that signs the game's requests to the account services.</summary>
    private const string _gameKey = "the key with which this game signs";

    /// <summary>Beginning of the error that is logged when a panel below others closes. In English: "on the layer of panels".</summary>
    private const string _closedBelowOthers = "当前处于panel层";

    private readonly Headless _platform = new() { WindowSize = new Vector2(1280, 720) };
    private readonly string _folder = Directory.CreateTempSubdirectory("vantor-test-").FullName;
    private readonly Queue<string> _log = new();
    private readonly Func<ulong, string, bool>? _canLogIn;
    private readonly bool _hasTutorial;
    private readonly bool _hasAccounts;
    private volatile string? _error;
    private int _frames;

    /// <param name="canLogIn">Callback that returns whether a user can log in with an access key. If null, the account services check it.</param>
    /// <param name="writeUpdate">Writes newer assets, which the game can download. The argument is the path of the folder for them.</param>
    /// <param name="hasTutorial">Whether new players begin with the opening story and the tutorial.</param>
    /// <param name="hasAccounts">Whether the player signs in at the account service. Otherwise the login panel asks for a user id.</param>
    public TestGame(Func<ulong, string, bool>? canLogIn = null, Action<string>? writeUpdate = null, bool hasTutorial = false, bool hasAccounts = false)
    {
        writeUpdate?.Invoke(Directory.CreateDirectory(Path.Combine(_folder, "server", "bundles")).FullName);
        _canLogIn = canLogIn;
        _hasTutorial = hasTutorial;
        _hasAccounts = hasAccounts;
        Folders.Data = _folder;
        Log.Enabled = false; // only turns off the console
        Log.Written += OnLogged;
        BuildSettings.Set("AppVersion", "1.0.4");
        BuildSettings.Set("BuildVersion", "5");
        BuildSettings.Set("GameId", "10000000001");
        StartServer();
        Begin();
    }

    /// <summary>The servers' clock. It advances with the game; a test that advances it alone simulates a game that was suspended.</summary>
    public ManualClock Clock { get; } = new();

    /// <summary>Whether the login panel is confirmed as soon as it opens.</summary>
    public bool ConfirmsLogin { get; set; } = true;

    /// <summary>Whether special offers stay open instead of being closed at once. Offers can open whenever the player is idle on the island.</summary>
    public bool KeepsOffersOpen { get; set; }

    /// <summary>
    /// Whether each frame waits for the servers' answers and for background threads. Without waiting, game time could outrun them on a busy device. While
    /// this is false, the servers' clock stands still.
    /// </summary>
    public bool WaitsForServers { get; set; } = true;

    /// <summary>The local servers; null while they are stopped.</summary>
    public LocalServers? Server { get; private set; }

    /// <summary>Whether a log entry must fail the test. Errors of the SDK, such as unreachable services, and of panels that close below others are normal.</summary>
    public static bool IsFault(LogLevel level, string message) => level == LogLevel.Error
        && !IsFromSdk(message) && !message.StartsWith(_closedBelowOthers, StringComparison.Ordinal);

    /// <summary>Starts a game and runs it until the player has logged in and the main screen is open.</summary>
    public static TestGame Playing()
    {
        var game = new TestGame();
        game.Until(() => game.IsShown("Canvas_Main(Clone)") && !game.IsShown("LoginLoader(Clone)"));
        return game;
    }

    /// <summary>Gives the player enough experience to reach a level.</summary>
    public void ReachLevel(int level)
    {
        var player = PlayerSys.GetInstance();
        var levels = SchemeMgr.singleton.GetAccountInfoMgr();
        var needed = -(int)player.GetPlayerResource().AccountExp;
        for (var next = player.GetPlayerData().Level + 1; next <= level; next++)
        {
            needed += levels.GetAccountInfo(next)!.EXP;
        }
        Server!.Game.GiveItem(player.GetUserId(), -(int)ResourceType.RT_AccountExp, needed);
        Until(() => player.GetPlayerData().Level == level, $"level {level}");
    }

    /// <summary>Gives the player a resource. Doesn't wait until the client has it.</summary>
    public static void Give(ResourceType resource, int count) =>
        SysMgr.GetInstance().SendGMCommand($"give {-(int)resource} {count}"); // resources have negative item ids

    /// <summary>Changes the size of the game's window.</summary>
    public void Resize(int width, int height) => _platform.WindowSize = new(width, height);

    /// <summary>Closes all panels but the main screen.</summary>
    public void ClosePanels()
    {
        UIMgr.instance.CloseAll();
        Pass(1);
    }

    /// <summary>Closes the panels that open after a new level, until no more appear.</summary>
    public void CloseNewPanels()
    {
        const int maxSeconds = 100;
        UILayer[] layers = [UILayer.Panel, UILayer.Info, UILayer.Input, UILayer.Tips, UILayer.Msg];
        for (var (secondsWithoutPanels, passed) = (0, 0); secondsWithoutPanels < 3; secondsWithoutPanels++, passed++)
        {
            Pass(1);
            if (layers.Any(UIMgr.instance.HasPanel))
            {
                if (passed > maxSeconds) // for example a lost connection, whose panel opens again and again
                {
                    throw Failure("panels open again and again");
                }
                UIMgr.instance.CloseAll();
                secondsWithoutPanels = 0;
            }
        }
    }

    /// <summary>Starts new servers, which load the players that earlier servers have saved.</summary>
    public void StartServer()
    {
        Server = new LocalServers(Path.Combine(_folder, "server"), new() { CanLogIn = _canLogIn, Clock = Clock, Log = Log.Info, Downloads = _folder, GameKey = _gameKey });
        Server.Game.HasTutorial = _hasTutorial;
        BuildSettings.Set("DefaultIP", Server.LoginAddress);
        BuildSettings.Set("DefaultPort", Server.LoginPort.ToString());
        BuildSettings.Set("BundleServer", Server.BundleAddress);
        BuildSettings.Set("StoreServer", Server.StoreAddress);
        foreach (var (name, value) in Server.Accounts.Settings)
        {
            BuildSettings.Set(name, _hasAccounts ? value : "");
        }
        BuildSettings.Set("ReportServer", Server.ReportAddress);
        BuildSettings.Set("Players", string.Join(' ', Server.Players));
        Server.ProblemFound += static text => MainThread.Post(() => MessagePanelMgr.GetInstance().ShowNotice(text));
    }

    /// <summary>Ends the game and starts it again, after the servers have received everything the player has done.</summary>
    public void Restart()
    {
        WaitForServers();
        End();
        Begin();
    }

    public void StopServer()
    {
        WaitForServers();
        Server?.Dispose();
        Server = null;
    }

    /// <summary>Lets the game and its servers work until a condition holds. Loading files and waiting for servers take no game time.</summary>
    public void Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string description = "")
    {
        const double maxGameSeconds = 120;
        var minRealTime = TimeSpan.FromSeconds(20); // some background threads need real time, and can't report whether they are done
        var waited = Stopwatch.StartNew();
        for (var passed = 0.0; !IsFulfilled(condition);)
        {
            if (passed > maxGameSeconds && waited.Elapsed > minRealTime)
            {
                throw Failure($"{description} never happened");
            }
            var frame = !WaitsForServers || IsQuiet() ? _frame : _instant;
            RunFrame(frame);
            passed += frame;
        }
    }

    /// <summary>Waits for a short message with this text.</summary>
    public void WaitForMessage(string text) => Until(() => IsShown("Text_Msg1") && TextOf("Text_Msg1") == text, text);

    /// <summary>Whether a condition holds. A condition may read a text that isn't shown yet; it then counts as false.</summary>
    private static bool IsFulfilled(Func<bool> condition)
    {
        try
        {
            return condition();
        }
        catch (NotShownException)
        {
            return false;
        }
    }

    /// <summary>Lets game time pass, frame by frame.</summary>
    /// <param name="frame">Length of a frame in seconds. Long frames make battles pass quickly.</param>
    public void Pass(double seconds, double frame = _frame)
    {
        for (var left = seconds; left > 0; left -= frame)
        {
            RunFrame(frame);
        }
    }

    /// <summary>Lets time pass in which the servers work, but not the game.</summary>
    public void RunServers(int seconds)
    {
        for (var second = 0; second < seconds; second++)
        {
            Clock.Pass(1);
        }
    }

    /// <summary>Clicks the middle of a control.</summary>
    public void Press(string control) => Drag(control, Vector2.Zero);

    /// <summary>Puts a finger on a control, moves it over a few frames and lifts it.</summary>
    public void Drag(string control, Vector2 offset)
    {
        const int steps = 5;
        WaitForPanels();
        var point = FindPoint(control);
        Input.Feed.Finger(0, point, isDown: true);
        RunFrame(_frame);
        for (var step = 1; step <= steps && offset != Vector2.Zero; step++)
        {
            Input.Feed.Finger(0, point + (offset * step / steps), isDown: true);
            RunFrame(_frame);
        }
        Input.Feed.Finger(0, point + offset, isDown: false);
        RunFrame(_frame);
    }

    /// <summary>Keeps a finger on a control for some seconds.</summary>
    public void Hold(string control, double seconds)
    {
        WaitForPanels();
        var point = FindPoint(control);
        Input.Feed.Finger(0, point, isDown: true);
        Pass(seconds);
        Input.Feed.Finger(0, point, isDown: false);
        RunFrame(_frame);
    }

    /// <summary>Puts a finger on a point of the world, optionally drags it to another point, and lifts it.</summary>
    public void Touch(Vector3 position, Vector3? to = null)
    {
        const int steps = 10;
        WaitForPanels();
        var (from, offset) = (OnScreen(position), OnScreen(to ?? position) - OnScreen(position));
        for (var step = 0; step <= steps; step++)
        {
            Input.Feed.Finger(0, from + (offset * step / steps), isDown: true);
            RunFrame(_frame / 2);
        }
        Input.Feed.Finger(0, from + offset, isDown: false);
        RunFrame(_frame / 2);
    }

    /// <summary>Turns the mouse wheel over a point of the world, and waits until the camera has moved.</summary>
    /// <param name="notches">Positive to zoom in, negative to zoom out.</param>
    public void Zoom(Vector3 position, int notches)
    {
        Input.Feed.SetPointer(OnScreen(position));
        Input.Feed.AddWheelSteps(notches);
        Pass(0.3 + (0.1 * Math.Abs(notches)));
    }

    /// <summary>Presses an input field and types into it.</summary>
    public void Type(string control, string text)
    {
        Press(control);
        RunFrame(_frame);
        Input.Feed.Text(text);
        RunFrame(_frame);
    }

    public void Press(Key key)
    {
        Input.Feed.Key(key, isDown: true);
        RunFrame(_frame);
        Input.Feed.Key(key, isDown: false);
        RunFrame(_frame);
    }

    public bool IsShown(string control) => Find(control) != null;

    /// <summary>Returns the text that a control shows.</summary>
    public string TextOf(string control)
    {
        var shown = Find(control);
        var label = shown == null ? null : shown.GetComponentInChildren<Label>();
        return label != null ? label.PlainText : throw new NotShownException(Failure($"{control} shows no text").Message);
    }

    /// <summary>Accepts the error that the test has just caused, which would otherwise fail the test. Throws if there was none.</summary>
    public void AcceptError() => _error = _error == null ? throw Failure("there was no error") : null;

    /// <summary>Saves a picture of the interface, without the island or map behind it. Helps to see why a test fails.</summary>
    public void SavePng(string path)
    {
        using var surface = new MemorySurface(1280, 720);
        InterfaceRenderer.Draw(Scene.Find("UICamera")!.GetComponent<Camera>(), surface);
        surface.SavePng(path);
    }

    public void Dispose()
    {
        End();
        StopServer();
        BuildSettings.Set("AccountServer", ""); // for later tests that have no servers
        Log.Written -= OnLogged;
        TestWait.DeleteFolder(_folder);
    }

    /// <summary>
    /// Whether the SDK has written a log entry. Its entries begin with a tag, such as "##EventHub##" or "##【HTTP】##". Errors of battles can also begin
    /// with "##", but a Chinese word or another "#" follows there.
    /// </summary>
    private static bool IsFromSdk(string message) => message is ['#', '#', '【' or (>= 'A' and <= 'Z'), ..];

    private void Begin()
    {
        SystemClockHelper.Clock = Clock;
        Loop.Start(_platform);
        InitializeOnLoad.Initialize(scene: ""); // "": the main scene
    }

    private static void End()
    {
        Loop.Stop();
        ProcessWide.RunResets();
        Settings.Flush();
    }

    private static Vector2 OnScreen(Vector3 position)
    {
        var point = Camera.Main!.WorldToScreenPoint(position);
        return new Vector2(point.X, point.Y);
    }

    /// <summary>Finds the topmost control with a name; null if there is none. "Item2/Text_Name" is a Text_Name anywhere below an Item2.</summary>
    private static SceneObject? Find(string control)
    {
        var names = control.Split('/');
        SceneObject? found = null;
        foreach (var element in Scene.FindAll<RectTransform>())
        {
            if (element.Owner.Name == names[^1] && (names.Length == 1 || IsBelow(element, names[0])))
            {
                found = element.Owner;
            }
        }
        return found;

        static bool IsBelow(Transform? element, string name)
        {
            while (element != null && element.Owner.Name != name)
            {
                element = element.Parent;
            }
            return element != null;
        }
    }

    /// <summary>Waits while the game ignores touches: while a panel opens or closes, or an answer is awaited.</summary>
    private void WaitForPanels()
    {
        const int framesPerSecond = 30; // waits for at most a second
        const string waiting = "WaitingPanel(Clone)"; // also visible while it closes
        const string newLevel = "Text_Levelup";
        // Despite its name, GetBlocksRaycasts is false while touches are ignored.
        for (var i = 0; i < framesPerSecond && UIMgr.instance != null && !UIMgr.instance.GetBlocksRaycasts(); i++)
        {
            RunFrame(_frame);
        }
        if (IsShown(newLevel))
        {
            Until(() => !IsShown(newLevel)); // a touch would only end this animation
        }
        if (WaitsForServers && IsShown(waiting))
        {
            Until(() => !IsShown(waiting));
            WaitForPanels(); // a list may ask for its next page at once
        }
    }

    /// <summary>Returns the point where a touch hits the control. Throws if the control is covered or ignores touches.</summary>
    private Vector2 FindPoint(string control)
    {
        var found = Find(control);
        if (found == null)
        {
            throw Failure($"{control} isn't visible");
        }
        var rect = (RectTransform)found.Transform;
        var point = rect.ToScreen(rect.Rect.Center);
        var hit = Pointers.HitFirst(point);
        if (hit == null)
        {
            throw Failure($"{control} lets touches through");
        }
        return hit.Transform.IsChildOf(rect) ? point : throw Failure($"{control} lies under {hit.Path}");
    }

    /// <summary>Whether no background thread works for the game and no message is on its way between the game and its servers.</summary>
    private bool IsQuiet()
    {
        if (!Background.IsIdle)
        {
            return false;
        }
        var net = NetManager.GetInstance();
        var socket = net == null ? null : net.GetClientSocket();
        return socket == null || socket.IsClosed || (Server != null && Server.IsQuiet(socket.Port, socket.Sent, socket.Received));
    }

    private void WaitForServers()
    {
        const int spinsBeforeSleep = 2000; // many, because even the shortest sleep takes far longer than a spin
        var wait = new SpinWait();
        var waited = Stopwatch.StartNew();
        while (WaitsForServers && !IsQuiet())
        {
            if (waited.Elapsed > TestWait.Timeout)
            {
                throw Failure("the servers don't answer");
            }
            wait.SpinOnce(spinsBeforeSleep);
        }
    }

    private void RunFrame(double seconds)
    {
        WaitForServers();
        Time.FixedDelta = (float)Math.Min(seconds, 0.02);
        _platform.RunFrame(seconds);
        if (WaitsForServers)
        {
            Clock.Pass(seconds);
        }
        if (_error != null)
        {
            throw Failure(_error);
        }
        if (ConfirmsLogin && UIMgr.instance != null && UIMgr.instance.PanelOpened<LoginInputer>())
        {
            UIMgr.instance.OpenPanel<LoginInputer>().OnEnterClick();
        }
        if (!KeepsOffersOpen && UIMgr.instance != null)
        {
            ActivitySys.GetInstance().Offers.Clear(); // offers that wait until the player is free
            UIMgr.instance.ClosePanelImmediately<TrigerGiftBagPanel>();
        }
        const int framesPerCheck = 5; // checking all texts in each frame would be slow
        if (seconds == _instant || ++_frames % framesPerCheck != 0)
        {
            return;
        }
        foreach (var label in Scene.FindAll<Label>())
        {
            if (label.Text.StartsWith("NULL:", StringComparison.Ordinal))
            {
                throw Failure($"{label.Owner.Path} has no text: {label.Text}");
            }
        }
    }

    private void OnLogged(LogLevel level, string message)
    {
        if (message.StartsWith("ON_MSG_RESP_ACTIVE", StringComparison.Ordinal))
        {
            return; // logged every 15 seconds, which would push all other messages out of _log
        }
        const int maxEntries = 30;
        lock (_log)
        {
            _log.Enqueue(message);
            if (_log.Count > maxEntries)
            {
                _log.Dequeue();
            }
        }
        if (IsFault(level, message))
        {
            _error = message;
        }
    }

    private InvalidOperationException Failure(string message)
    {
        lock (_log)
        {
            return new($"{message}. Open are {string.Join(", ", Scene.FindAll<UIBase>().Select(static panel => panel.GetType().Name))}. The log ends:\n{string.Join('\n', _log)}");
        }
    }

    private sealed class NotShownException(string message) : Exception(message);
}
