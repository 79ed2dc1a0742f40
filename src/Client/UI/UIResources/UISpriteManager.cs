namespace Vantor.UI.UIResources;

/// <summary>Keeps the last icons that were asked for, so that they needn't be made anew while a screen is in use.</summary>
internal sealed class UISpriteManager : Sys_Singleton<UISpriteManager>
{
    private const int MaxNum = 50;

    /// <summary>Seconds of play, less one, between two clearings.</summary>
    private const int Static_DelayNum = 3;

    private readonly OrderedDictionary<(string Bundle, string Asset), Sprite> SpriteList = [];
    private int DelayNum = Static_DelayNum;

    public UISpriteManager() => SysTimerStatic.GetInstance().AddOneSecondTimer(OnTimer);

    public Sprite? GetSprite(string BundleName, string AssetName)
    {
        var found = SpriteList.GetValueOrDefault((BundleName, AssetName));
        return found == null ? null : found;
    }

    public void SetSprite(string BundleName, string AssetName, Sprite sprite) => SpriteList[(BundleName, AssetName)] = sprite;

    private void OnTimer(float seconds)
    {
        if (--DelayNum >= 0)
        {
            return;
        }
        DelayNum = Static_DelayNum;
        while (SpriteList.Count > MaxNum + 1)
        {
            SpriteList.RemoveAt(0);
        }
    }
}
