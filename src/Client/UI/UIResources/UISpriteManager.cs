namespace Vantor.UI.UIResources;

/// <summary>Caches the icons that were loaded most recently, so that a screen doesn't load them again while it is in use.</summary>
internal sealed class UISpriteManager : Sys_Singleton<UISpriteManager>
{
    /// <summary>Number of icons that a clean-up leaves in the cache.</summary>
    private const int MaxNum = 51;

    /// <summary>Seconds of play between two clean-ups of the cache.</summary>
    private const int Static_DelayNum = 4;

    private readonly OrderedDictionary<(string Bundle, string Asset), Sprite> SpriteList = [];

    /// <summary>Seconds until the next clean-up.</summary>
    private int DelayNum = Static_DelayNum;

    public UISpriteManager() => SysTimerStatic.GetInstance().AddOneSecondTimer(OnTimer);

    public Sprite? GetSprite(string BundleName, string AssetName)
    {
        var found = SpriteList.GetValueOrDefault((BundleName, AssetName));
        return found == null ? null : found; // a destroyed picture equals null, but must be returned as a real null
    }

    public void SetSprite(string BundleName, string AssetName, Sprite sprite) => SpriteList[(BundleName, AssetName)] = sprite;

    private void OnTimer(float seconds)
    {
        if (--DelayNum > 0)
        {
            return;
        }
        DelayNum = Static_DelayNum;
        while (SpriteList.Count > MaxNum)
        {
            SpriteList.RemoveAt(0);
        }
    }
}
