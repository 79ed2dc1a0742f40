namespace Vantor.Sys.Player;

/// <content>The part of the player's system for the looks of the island on the world map. In the code, a look is called a skin. Some looks expire.</content>
public sealed partial class PlayerSys
{
    /// <summary>Whether the island can use a look now. ExpireTime is 0 for permanent looks.</summary>
    /// <param name="skinId">0 for the original look, which is always available.</param>
    public bool HasSkin(int skinId) =>
        _PlayerDataEx.skinInfoDic.TryGetValue(skinId, out var owned) ? owned.ExpireTime < 1 || owned.ExpireTime >= SysMgr.Now : skinId == 0;

    /// <summary>Whether the current look will expire.</summary>
    public bool IsSkinTemporary() => _PlayerDataEx.skinInfoDic.TryGetValue(_PlayerData.SkinId, out var owned) && owned.ExpireTime > 0 && owned.ExpireTime >= SysMgr.Now;

    /// <summary>Removes the current look when its time is up. Called every second.</summary>
    private void CheckLookExpiry(float elapsed)
    {
        if (!HasSkin(_PlayerData.SkinId))
        {
            RequestSkinExpire();
        }
    }
}
