namespace Vantor.Controller.Loading;

/// <summary>The loading steps, as reported to the loading screen.</summary>
public enum LoadingStatus
{
    /// <summary>The app configuration, with the addresses of the servers, is loaded.</summary>
    GetServerConfig = 0,

    /// <summary>The design tables and fonts are loaded.</summary>
    GetGameData = 1,

    /// <summary>The player signs in.</summary>
    GetUserId = 2,

    /// <summary>The client connects to the game server.</summary>
    ConServer = 3,

    /// <summary>Used only by spare code.</summary>
    Lua = 4,

    /// <summary>The sea of the world map is created.</summary>
    WorldMapData = 5,

    /// <summary>Not used.</summary>
    PreResource = 6,

    /// <summary>The game's version and notices about maintenance are checked.</summary>
    Update = 7,

    /// <summary>Newer assets are offered and downloaded.</summary>
    HotFix = 8,
}
