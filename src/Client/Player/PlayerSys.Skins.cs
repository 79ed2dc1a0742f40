namespace Vantor.Sys.Player;

/// <summary>The looks of the player's island on the world map. Some are lent for a few days, and come to an end by themselves.</summary>
public sealed partial class PlayerSys
{
    /// <summary>The island can look like this now. 0 is its own look, which is always there.</summary>
    public bool HasSkin(int skinId) =>
        _PlayerDataEx.skinInfoDic.TryGetValue(skinId, out var owned) ? owned.ExpireTime < 1 || owned.ExpireTime >= SysMgr.Now : skinId == 0;

    /// <summary>The look in use is lent: its time runs on, also while the island has another one.</summary>
    public bool IsSkinLent() => _PlayerDataEx.skinInfoDic.TryGetValue(_PlayerData.SkinId, out var owned) && owned.ExpireTime > 0 && owned.ExpireTime >= SysMgr.Now;

    private void WatchSkin(float elapsed)
    {
        if (!HasSkin(_PlayerData.SkinId))
        {
            RequestSkinExpire();
        }
    }
}
