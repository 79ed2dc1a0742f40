using System.Diagnostics;
using System.Runtime.InteropServices;
using Vantor;
using Vantor.ABManager;
using Vantor.Engine;
using Vantor.Game;
using Vantor.LocalServices;
using Vantor.Samples;
using Vantor.Tools;
using Vantor.UI.CommonDialogBox;

if (OperatingSystem.IsWindows() && args.Length > 0)
{
    WindowsSession.AttachTerminal(); // must come before the first use of Console
}
if (args.Contains("--help"))
{
    Console.WriteLine(Options.Help);
    return 0;
}
var options = Options.Read(args);
var scene = options == null ? null : DeveloperScenes.Find(options);
if (options == null || (scene == null && options.Scene != ""))
{
    Console.Error.WriteLine(Options.Help);
    return 2;
}

UnusedMemory.Prepare(); // limits the free memory that the process keeps; must come before everything that allocates memory
if (options.IsDebug)
{
    BuildSettings.Set("VersionType", "Debug");
}
const int accessDeniedText = 698006;
const int openToOthersText = 698008;
var folderFault = Folders.BelongsToOther(Folders.Data) ? accessDeniedText : Folders.IsOpenToOthers(Folders.Data) ? openToOthersText : 0;
if (folderFault != 0) // the game only shows the reason, and uses a temporary folder for that
{
    Console.Error.WriteLine(folderFault == accessDeniedText ? $"{Folders.Data} belongs to another user." : $"Other users can change files in {Folders.Data}.");
    Folders.Data = Directory.CreateTempSubdirectory("vantor-").FullName;
    Refuse(folderFault);
}
using var log = new LogFile(Path.Combine(Folders.Data, "log.txt"));
RunLog.Begin(log);
if (folderFault != 0)
{
    AppDomain.CurrentDomain.ProcessExit += static (_, _) => DeleteFolder(Folders.Data); // after RunLog has written the end
}
if (options.Picture == null)
{
    ErrorMessage.ShowUnhandledErrors(); // must come after the log, which has the whole error before the player closes the message
}
CheckLibraries();
// Local servers start only if the settings name no others. They start while the window opens, since both take some time.
string[] addressSettings = ["DefaultIP", "TestIP", "AccountServer", "ConfigServer"];
var serverStart = scene == null && folderFault == 0 && addressSettings.All(static setting => BuildSettings.Get(setting) == "") ? Task.Run(() => StartServers(options)) : null;
// With the option --picture, the game runs without a window and saves a picture.
using IPlatform platform = options.Picture == null ? new Desktop("Vantor") { Samples = options.Samples } : new Headless { WindowSize = new(1280, 720) };
if (platform is Desktop desktop)
{
    log.Add($"Graphics card: {desktop.Gpu.RendererName}");
}
using var servers = serverStart?.GetAwaiter().GetResult();
Loop.Start(platform);
const int noBrowserText = 678315;
App.LinkFailed += static () => MessagePanelMgr.GetInstance().ShowNotice(noBrowserText);
if (servers != null)
{
    servers.ProblemFound += static text => MainThread.Post(() => MessagePanelMgr.GetInstance().ShowNotice(text)); // must come after Loop.Start
}
if (scene == null)
{
    InitializeOnLoad.Initialize("Main"); // starts the client
}
else
{
    Scene.Load(scene);
}
if (platform is Headless headless)
{
    PictureRun.Run(headless, options.Seconds, options.Picture!);
    return 0;
}
using var ctrlC = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
using var logout = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
using var closedTerminal = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
if (OperatingSystem.IsWindows())
{
    WindowsSession.Watch();
}
App.Run();
KillIfHanging();
return 0;

// Called when the user presses Ctrl+C, logs out or closes the terminal. Ends the game after the current frame, because the system would end
// it in the middle of the frame.
static void End(PosixSignalContext signal)
{
    signal.Cancel = true;
    if (signal.Signal == PosixSignal.SIGHUP)
    {
        Console.SetOut(TextWriter.Null); // the terminal has closed, so printing would fail
        Console.SetError(TextWriter.Null);
    }
    App.Quit();
    KillIfHanging();
    if (OperatingSystem.IsWindows() && signal.Signal != PosixSignal.SIGINT)
    {
        WindowsSession.WaitForEnd(); // Windows ends the program as soon as this method returns
    }
}

// Kills the game if it hasn't ended in ten seconds, because a driver or another program may block it for good. What the player has reached is saved
// already.
static void KillIfHanging() => Task.Delay(TimeSpan.FromSeconds(10)).ContinueWith(static _ => Process.GetCurrentProcess().Kill());

// Throws an exception if the library for encryption is missing. Otherwise, its first use would end the program without an exception, and the log
// wouldn't have the reason.
static void CheckLibraries()
{
    string[] versions = ["libssl.so.3", "libssl.so.1.1"];
    if (OperatingSystem.IsLinux() && !versions.Any(static version => NativeLibrary.TryLoad(version, out _)))
    {
        throw new DllNotFoundException("The library libssl is missing.");
    }
}

static LocalServers? StartServers(Options options)
{
    LocalServers.PrepareLogin();
    try
    {
        var version = $"{VersionManager.AppVersion}.{VersionManager.BuildVersion}";
        var servers = new LocalServers(Path.Combine(Folders.Data, "server"), new()
        {
            Log = Log.Warning,
            LogInfo = Log.Info,
            Downloads = Folders.Data, // the servers read the design tables from the client's downloads, if these contain any
            AreDownloadsSuspect = StartMark.Exists, // the last start with them broke off
            Version = version,
        });
        servers.Game.HasTutorial = !options.IsExperienced && options.Picture == null;
        LocalSettings.Set(servers);
        return servers;
    }
    catch (Exception error)
    {
        const int alreadyRunningText = 698003;
        const int cannotSaveText = 698004;
        const int cannotStartText = 698005;
        var reason = error switch
        {
            FolderInUseException => alreadyRunningText,
            UnauthorizedAccessException => accessDeniedText,
            IOException when SafeFile.IsDiskFullOrReadOnly(error) => cannotSaveText,
            _ => cannotStartText,
        };
        Log.Warning(reason == cannotStartText ? error.ToString() : error.Message);
        Refuse(reason);
        return null;
    }
}

static void DeleteFolder(string folder)
{
    try
    {
        Directory.Delete(folder, recursive: true);
    }
    catch (Exception error) when (error is IOException or UnauthorizedAccessException)
    {
        // On Windows, a file in it may still be open.
    }
}

// Makes the client show a text, then quit.
static void Refuse(int textId)
{
    BuildSettings.Set("Refusal", textId.ToString());
    BuildSettings.Set("AccountServer", ""); // so that the client doesn't sign the player in
}
