using AccountMsg;

namespace Vantor.Sys.Player;

/// <summary>The looks of the island and the portraits that the player owns, with the time at which each one expires.</summary>
public sealed class PlayerExtraData
{
    /// <summary>Looks of the island, by id.</summary>
    public readonly Dictionary<int, ST_ACCOUNT_ATTR> skinInfoDic = [];

    /// <summary>Portraits, by the id of their row in the profile table.</summary>
    public readonly Dictionary<string, ST_ACCOUNT_ATTR> faceInfoDic = [];
}
