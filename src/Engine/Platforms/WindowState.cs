using Raylib_cs;

namespace Vantor.Engine;

/// <summary>Stores the window's size, and whether it is maximised or fills the screen. Restores all this at the next start.</summary>
internal sealed class WindowState
{
    private const string _widthSetting = "WindowWidth";
    private const string _heightSetting = "WindowHeight";
    private const string _maximizedSetting = "IsWindowMaximized";
    private const string _fullScreenSetting = "IsFullScreen";

    /// <summary>Pixels of the screen's width that the window's frame and the desktop's panels may need.</summary>
    private const int _frameWidth = 20;

    /// <summary>Pixels of the screen's height that the window's frame and the desktop's panels may need.</summary>
    private const int _frameHeight = 100;

    /// <summary>Seconds without a change until the state is stored. Without this delay, the size of a maximised window could be stored as its normal size.</summary>
    private const double _settleSeconds = 0.5;

    /// <summary>The size of the window when it is neither maximised nor fills the screen.</summary>
    private (int Width, int Height) _normalSize;

    /// <summary>Whether the window was maximised before it filled the screen.</summary>
    private bool _wasMaximized;

    /// <summary>The window's state in the last frame.</summary>
    private (int Width, int Height, bool IsMaximized, bool IsFullScreen) _lastState;

    /// <summary>The time at which the state will be stored if it doesn't change again.</summary>
    private double _storeAt;

    /// <summary>Restores the stored state of the window, which has just opened with <see cref="StoredSize"/>.</summary>
    public WindowState()
    {
        Raylib.SetWindowState(ConfigFlags.AlwaysRunWindow); // otherwise the game stands still while the window is minimised
        var screen = Raylib.GetCurrentMonitor();
        var (screenWidth, screenHeight) = (Raylib.GetMonitorWidth(screen), Raylib.GetMonitorHeight(screen));
        var (width, height) = StoredSize;
        _normalSize = (Math.Min(width, screenWidth - _frameWidth), Math.Min(height, screenHeight - _frameHeight));
        var isTooLarge = _normalSize != (width, height);
        if (isTooLarge)
        {
            Raylib.SetWindowSize(_normalSize.Width, _normalSize.Height);
            Raylib.SetWindowPosition((screenWidth - _normalSize.Width) / 2, (screenHeight - _normalSize.Height) / 2);
        }
        if (isTooLarge || Settings.GetInt(_maximizedSetting) == 1)
        {
            Raylib.MaximizeWindow();
        }
        IsFullScreen = Settings.GetInt(_fullScreenSetting) == 1;
    }

    /// <summary>The size with which the window must be opened.</summary>
    public static (int Width, int Height) StoredSize => (Settings.GetInt(_widthSetting, 1280), Settings.GetInt(_heightSetting, 720));

    public bool IsFullScreen
    {
        get;
        set
        {
            if (value == field)
            {
                return;
            }
            field = value;
            if (value && (_wasMaximized = Raylib.IsWindowMaximized()))
            {
                Raylib.RestoreWindow();
            }
            Raylib.ToggleBorderlessWindowed();
            Raylib.ClearWindowState(ConfigFlags.TopmostWindow); // otherwise the game would cover the windows to which the player switches
            if (!value && _wasMaximized)
            {
                Raylib.SetWindowSize(_normalSize.Width, _normalSize.Height); // the window returns to this size when it is no longer maximised
                Raylib.MaximizeWindow();
            }
        }
    }

    /// <summary>Stores the window's state after a change. Call this once per frame.</summary>
    public void Update(double clock)
    {
        var state = (Raylib.GetScreenWidth(), Raylib.GetScreenHeight(), IsFullScreen ? _wasMaximized : (bool)Raylib.IsWindowMaximized(), IsFullScreen);
        if (state != _lastState)
        {
            (_lastState, _storeAt) = (state, clock + _settleSeconds);
        }
        else if (clock >= _storeAt)
        {
            _storeAt = double.MaxValue;
            Store();
            if (_lastState.IsMaximized && (_lastState.Width, _lastState.Height) == _normalSize)
            {
                ResizeToScreen(); // there is no window manager, which would have maximised the window
            }
        }
    }

    private static void ResizeToScreen()
    {
        var screen = Raylib.GetCurrentMonitor();
        Raylib.SetWindowPosition(0, 0);
        Raylib.SetWindowSize(Raylib.GetMonitorWidth(screen), Raylib.GetMonitorHeight(screen));
    }

    private void Store()
    {
        Settings.SetInt(_maximizedSetting, _lastState.IsMaximized ? 1 : 0);
        Settings.SetInt(_fullScreenSetting, _lastState.IsFullScreen ? 1 : 0);
        var fillsScreen = _lastState.IsFullScreen || Raylib.IsWindowFullscreen(); // Desktop.FillScreen doesn't set IsFullScreen
        if (!_lastState.IsMaximized && !fillsScreen)
        {
            _normalSize = (_lastState.Width, _lastState.Height);
            Settings.SetInt(_widthSetting, _normalSize.Width);
            Settings.SetInt(_heightSetting, _normalSize.Height);
        }
    }
}
