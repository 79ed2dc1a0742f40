using R3;

namespace Vantor.Engine;

/// <summary>
/// Runs the parts of a frame in a fixed order, on which all timing of the game depends. Everything runs on the thread that calls
/// <see cref="Frame"/>.
/// </summary>
public static class Loop
{
    /// <summary>Seconds of game time that the fixed steps haven't covered yet.</summary>
    private static double _fixedTime;

    public static IPlatform Platform { get; private set; } = null!;

    /// <summary>Starts the engine on a platform. Removes everything left from an earlier run.</summary>
    public static void Start(IPlatform platform)
    {
        Stop();
        App.Reset();
        Platform = platform;
        Time.Reset(platform.Clock);
        MainThread.Install();
        ObservableSystem.DefaultTimeProvider = RealTimers.Instance;
        ObservableSystem.DefaultFrameProvider = FrameSteps.Frame;
        ObservableSystem.RegisterUnhandledExceptionHandler(static error => Log.Error(error, "handler of an observable"));
    }

    /// <summary>Destroys all objects, which calls their hooks, and resets the engine.</summary>
    public static void Stop()
    {
        Scene.Reset();
        HookList.Reset();
        Routines.Reset();
        StartQueue.Reset();
        Destruction.Reset();
        MainThread.Reset();
        Background.Reset();
        RealTimers.Instance.Reset();
        Tasks.Reset();
        FrameSteps.Frame.Reset();
        FrameSteps.EndOfFrame.Reset();
        MessageBroker.Reset();
        Bundle.UnloadAll(destroyAssets: true);
        Resources.Reset();
        Sounds.Reset();
        Settings.Reset();
        RetryingFile.Reset();
        Device.Reset();
        Screen.Reset();
        Input.Reset();
        Animators.Reset();
        Tween.ResetAll();
        Cameras.Reset();
        Renderers.Reset();
        RenderTexture.Reset();
        Light.Reset();
        Picking.Reset();
        InterfaceRenderer.Reset();
        Display.Reset();
        Layout.Reset();
        Pointers.Reset();
        _fixedTime = 0;
    }

    /// <summary>Runs one frame, from reading the input to showing the picture.</summary>
    public static void Frame()
    {
        Time.Advance(Platform.Clock);

        // 1. Input, then the interface's pointer events.
        Input.Update(Platform);
        Pointers.Update();

        // 2. Fixed steps: none to several.
        StartQueue.Run(); // calls the Started hooks of new components, here and at the start of steps 6 and 7
        for (_fixedTime += Time.Delta; _fixedTime >= Time.FixedDelta; _fixedTime -= Time.FixedDelta)
        {
            HookList.FixedStep.Run();
            Routines.Run(WaitPhase.FixedStep);
        }

        // 3. Per-frame hooks. Work posted by other threads comes first.
        MainThread.Run();
        RealTimers.Instance.Run();
        Tasks.Run();
        FrameSteps.Frame.Run();
        HookList.Frame.Run();

        // 4. Routines that are due.
        Routines.Run(WaitPhase.Frame);

        // 5. Animators and tweens.
        Animators.Run();
        Tween.RunAutomatic();

        // 6. Late hooks.
        StartQueue.Run();
        HookList.LateFrame.Run();
        Sounds.Update();

        // 7. Layout and drawing.
        StartQueue.Run();
        Layout.Run();
        Screen.ReportResize();
        Cameras.Draw();

        // 8. The end of the frame. The picture is presented last, so that routines can still read it.
        Routines.Run(WaitPhase.EndOfFrame);
        FrameSteps.EndOfFrame.Run();
        Destruction.Run();
        Settings.WriteWhenDue();
        RetryingFile.WriteWhenDue();
        Platform.Present();
    }
}
