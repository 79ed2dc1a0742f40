namespace Vantor.Sys;

public enum GameStatus
{
    /// <summary>The root stands, its first frame is still to come.</summary>
    Update = 0,
    Loading = 1,

    /// <summary>The loading screen has closed, the last loading step is not over yet.</summary>
    Loaded = 2,
    Playing = 3,

    /// <summary>Leaving, or waiting for the player's answer whether to.</summary>
    Reload = 4,
}
