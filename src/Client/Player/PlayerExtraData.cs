using AccountMsg;

namespace Vantor.Sys.Player;

/// <summary>The looks that the player owns.</summary>
public sealed class PlayerExtraData
{
    /// <summary>Skins of the island, by number.</summary>
    public readonly Dictionary<int, ST_ACCOUNT_ATTR> skinInfoDic = [];

    /// <summary>Faces, by their row of the profile table.</summary>
    public readonly Dictionary<string, ST_ACCOUNT_ATTR> faceInfoDic = [];
}
