namespace Vantor.Controller.Loading;

/// <summary>The loading steps, as reported to the loading screen.</summary>
public enum LoadingStatus
{
    GetServerConfig = 0,
    GetGameData = 1,
    GetUserId = 2,
    ConServer = 3,
    Lua = 4,
    WorldMapData = 5,
    PreResource = 6,
    Update = 7,
    HotFix = 8,
}
