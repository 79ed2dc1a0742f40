using Vantor;
using Vantor.Engine;
using Vantor.Game;
using Vantor.LocalServices;
using Vantor.Samples;
using Vantor.Tools;

if (Options.Read(args) is not { } options)
{
    Console.WriteLine(Options.Usage);
    return 2;
}

var scene = DeveloperScenes.Find(options);
using var servers = scene == null && VersionManager.DefaultIP == "" && VersionManager.TestIP == ""
    ? new LocalServers(Path.Combine(Folders.Data, "server"), log: Log.Info)
    : null;
if (servers != null)
{
    BuildSettings.Set("DefaultIP", servers.LoginAddress);
    BuildSettings.Set("DefaultPort", servers.LoginPort.ToString());
    BuildSettings.Set("BundleServer", servers.BundleAddress);
    BuildSettings.Set("StoreServer", servers.StoreAddress);
    BuildSettings.Set("Investigate_URL", servers.SurveyAddress);
}

using IPlatform platform = options.Picture == null ? new Desktop("Vantor") : new Headless { WindowSize = new(1280, 720) };
Loop.Start(platform);
if (scene == null)
{
    InitializeOnLoad.Initialize(options.Scene);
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
App.Run();
return 0;
