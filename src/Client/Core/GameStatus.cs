namespace Vantor.Sys;

/// <summary>What the game is doing, from the start to a reconnect.</summary>
public enum GameStatus
{
    /// <summary>Loading hasn't begun. It begins in the first frame.</summary>
    Update = 0,
    Loading = 1,

    /// <summary>An unexpected state: the loading screen has closed before the last loading step has finished.</summary>
    Loaded = 2,
    Playing = 3,

    /// <summary>The game is about to load again, or asks the player whether to reconnect.</summary>
    Reload = 4,
}
