using System.Globalization;
using Vantor.Sys.Item;
using Vantor.Sys.KingExpedition;

namespace Vantor.Sys.Player;

/// <summary>
/// The player: profile, balances, looks, and which features are open to him. The server tells it all at login and whenever
/// something changes, and the bus passes it on.
/// </summary>
public sealed partial class PlayerSys : Sys_Singleton<PlayerSys>, ISubSys
{
    private readonly PlayerResource _PlayerResource = new();
    private readonly PlayerData _PlayerData = new();
    private readonly PlayerExtraData _PlayerDataEx = new();

    /// <summary>The server's day for which the counts of adverts hold.</summary>
    private long LoadDay;

    public PlayerSys() => SysTimerStatic.GetInstance().AddOneSecondTimer(RenewAdverts);

    /// <summary>The login server for the next connection, chosen by the platform layer.</summary>
    public string EditorServerIP { get; set; } = "";

    public int Port { get; set; }

    /// <summary>The access key for the login server.</summary>
    public string SessionKey { get; set; } = "";

    /// <summary>The guild hunt may still show its red dot.</summary>
    public bool HuntingOnlineShowOnce { get; set; } = true;

    public PlayerData GetPlayerData() => _PlayerData;

    /// <summary>Since when the expedition's chest waits for him: since he came online, or since he last took what was in it.</summary>
    public ulong GetPlayerOnLineKingExpRewardTime() => _PlayerData.PlayerOnLineTime;

    public void SetPlayerKingExpRewardTime() =>
        _PlayerData.PlayerOnLineTime = KingExpeditionSys.GetInstance().GetKingExpeditionData()?.T1 ?? _PlayerData.PlayerOnLineTime;

    public PlayerResource GetPlayerResource() => _PlayerResource;

    public PlayerExtraData GetExtraData() => _PlayerDataEx;

    /// <summary>0 before the login.</summary>
    public ulong GetUserId() => _PlayerData.UserId;

    /// <summary>The same, to be compared with others.</summary>
    public static ulong OwnId => GetInstance().GetUserId();

    public void SetUserId(ulong UserId, string AssessKey)
    {
        PlateformInterface.GetInstance().SetUserId(UserId.ToString(CultureInfo.InvariantCulture));
        if (UserId != 0)
        {
            ForgetOtherPlayer(UserId);
        }
        _PlayerData.UserId = UserId;
        _PlayerData.Accesskey = AssessKey;
        Post(SysMessageTypes.SMT_Player_UserIdChanged);
    }

    public uint GetResource_Gemstone() => _PlayerResource.Gemstone;

    public uint GetResource_Gold() => _PlayerResource.Gold;

    public uint GetResource_Crystal() => _PlayerResource.Crystal;

    /// <summary>The highest level that a hero can have at the lord's level.</summary>
    public int GetHeroLimitLevel() => SchemeMgr.singleton.GetAccountInfoMgr().GetAccountInfo(_PlayerData.Level)?.HeroLimit ?? 0;

    public void SetUserPos(int posX, int posY)
    {
        _PlayerData.PosX = posX;
        _PlayerData.PosY = posY;
    }

    public (int X, int Y) GetUserPos() => (_PlayerData.PosX, _PlayerData.PosY);

    /// <summary>The first name is free to change.</summary>
    public bool CheckChangeName() => _PlayerData.ChangeNameTime == 0;

    public bool CheckChangeNameTime() => SysMgr.Now > _PlayerData.ChangeNameTime + (GlobalInfo.RenamingInterval * SysMgr.SecondsADay);

    /// <summary>Whether the bag holds enough to unlock some face.</summary>
    public bool CheckFaceId()
    {
        const int unlockedByItems = 2;
        return SchemeMgr.singleton.GetProfileInfoMgr().GetAll().Any(face => face.Value.Type == unlockedByItems
            && !_PlayerDataEx.faceInfoDic.ContainsKey(face.Key)
            && ItemSys.GetInstance().GetItemCount(face.Value.UnlockItem) >= face.Value.UnlockItemNum);
    }

    public void Clear() => _PlayerData.UserId = 0;
}
