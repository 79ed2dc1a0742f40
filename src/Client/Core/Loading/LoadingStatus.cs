namespace Vantor.Controller.Loading;

/// <summary>The loading steps, as reported to the loading screen.</summary>
public enum LoadingStatus
{
    /// <summary>Loads the app configuration, with the addresses of the servers.</summary>
    GetServerConfig = 0,

    /// <summary>Loads the design tables and fonts.</summary>
    GetGameData = 1,

    /// <summary>Signs the player in.</summary>
    GetUserId = 2,

    /// <summary>Connects to the game server.</summary>
    ConServer = 3,

    /// <summary>Used only by spare code.</summary>
    Lua = 4,

    /// <summary>Creates the sea of the world map.</summary>
    WorldMapData = 5,

    /// <summary>Not used.</summary>
    PreResource = 6,

    /// <summary>Checks the game's version, and whether there is maintenance.</summary>
    Update = 7,

    /// <summary>Offers newer assets, and downloads them.</summary>
    HotFix = 8,
}
