namespace Vantor.Sys;

/// <summary>What the game is doing, from the start to a reconnect.</summary>
public enum GameStatus
{
    /// <summary>Before the first frame, in which loading begins.</summary>
    Update = 0,
    Loading = 1,

    /// <summary>The loading screen has closed, but the last loading step has not finished.</summary>
    Loaded = 2,
    Playing = 3,

    /// <summary>The game is about to load again, or asks the player whether to reconnect.</summary>
    Reload = 4,
}
