using System.Globalization;
using Vantor.Sys.Item;
using Vantor.Sys.KingExpedition;

namespace Vantor.Sys.Player;

/// <summary>The system for the player's own data: profile, resources, looks of the island, and open features.</summary>
public sealed partial class PlayerSys : Sys_Singleton<PlayerSys>, ISubSys
{
    private readonly PlayerResource _PlayerResource = new();
    private readonly PlayerData _PlayerData = new();

    private readonly PlayerExtraData _PlayerDataEx = new();

    /// <summary>The day to which the number of watched adverts belongs.</summary>
    private long LoadDay;

    public PlayerSys() => SysTimerStatic.GetInstance().AddOneSecondTimer(RenewAdverts);

    /// <summary>Address of the login server for the next connection.</summary>
    public string EditorServerIP { get; set; } = "";

    /// <summary>The port of the login server.</summary>
    public int Port { get; set; }

    /// <summary>The access key for the login server.</summary>
    public string SessionKey { get; set; } = "";

    /// <summary>Whether the guild hunt can still show its red dot. False once the player has looked there, until the hunt's state changes.</summary>
    public bool HuntingOnlineShowOnce { get; set; } = true;

    public PlayerData GetPlayerData() => _PlayerData;

    /// <summary>Returns when the player last emptied the expedition's box; the time of the login if the player hasn't emptied it since.</summary>
    public ulong GetPlayerOnLineKingExpRewardTime() => _PlayerData.PlayerOnLineTime;

    /// <summary>Stores when the player has emptied the expedition's box. The expedition's data contains this time as T1.</summary>
    public void SetPlayerKingExpRewardTime() =>
        _PlayerData.PlayerOnLineTime = KingExpeditionSys.GetInstance().GetKingExpeditionData()?.T1 ?? _PlayerData.PlayerOnLineTime;

    public PlayerResource GetPlayerResource() => _PlayerResource;

    /// <summary>Returns the looks of the island and the portraits that the player owns.</summary>
    public PlayerExtraData GetExtraData() => _PlayerDataEx;

    /// <summary>Returns the player's id; 0 before the login.</summary>
    public ulong GetUserId() => _PlayerData.UserId;

    /// <summary>The player's id; 0 before the login.</summary>
    public static ulong OwnId => GetInstance().GetUserId();

    /// <summary>Sets the player's id; 0 for no player. If the id belongs to another player than before, clears the former player's data.</summary>
    /// <param name="AssessKey">Stored in the player's data, but nothing reads it: the login server gets <see cref="SessionKey"/>.</param>
    public void SetUserId(ulong UserId, string AssessKey)
    {
        PlateformInterface.GetInstance().SetUserId(UserId.ToString(CultureInfo.InvariantCulture));
        if (UserId != 0)
        {
            ClearFormerPlayerData(UserId);
        }
        _PlayerData.UserId = UserId;
        _PlayerData.Accesskey = AssessKey;
        Post(SysMessageTypes.SMT_Player_UserIdChanged);
    }

    public uint GetResource_Gemstone() => _PlayerResource.Gemstone;

    public uint GetResource_Gold() => _PlayerResource.Gold;

    public uint GetResource_Crystal() => _PlayerResource.Crystal;

    /// <summary>Returns the highest level that heroes can reach at the player's current level.</summary>
    public int GetHeroLimitLevel() => SchemeMgr.singleton.GetAccountInfoMgr().GetAccountInfo(_PlayerData.Level)?.HeroLimit ?? 0;

    /// <summary>Sets the position of the player's island on the current map, in the server's coordinates.</summary>
    public void SetUserPos(int posX, int posY)
    {
        _PlayerData.PosX = posX;
        _PlayerData.PosY = posY;
    }

    /// <summary>Returns the position of the player's island on the current map, in the server's coordinates.</summary>
    public (int X, int Y) GetUserPos() => (_PlayerData.PosX, _PlayerData.PosY);

    /// <summary>Whether the player has never changed the name. The first change is free, because new players own a rename card.</summary>
    public bool CheckChangeName() => _PlayerData.ChangeNameTime == 0;

    /// <summary>Whether enough days have passed since the last change of the name.</summary>
    public bool CheckChangeNameTime() => SysMgr.Now > _PlayerData.ChangeNameTime + (GlobalInfo.RenamingInterval * SysMgr.SecondsADay);

    /// <summary>Whether the player has enough items to unlock any portrait.</summary>
    public bool CheckFaceId() => SchemeMgr.singleton.GetProfileInfoMgr().GetAll().Any(face => CanUnlockFace(face.Key, face.Value));

    /// <summary>Whether a portrait must still be unlocked with items.</summary>
    internal bool IsFaceLocked(string id, ProfileInfo face)
    {
        const int unlockedByItems = 2;
        return face.Type == unlockedByItems && !_PlayerDataEx.faceInfoDic.ContainsKey(id);
    }

    /// <summary>Whether a portrait must still be unlocked, and the player has enough items for it.</summary>
    internal bool CanUnlockFace(string id, ProfileInfo face) =>
        IsFaceLocked(id, face) && ItemSys.GetInstance().GetItemCount(face.UnlockItem) >= face.UnlockItemNum;

    /// <summary>Forgets only the player's id. The other data is replaced at the next login.</summary>
    public void Clear() => _PlayerData.UserId = 0;
}
