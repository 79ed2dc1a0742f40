using System.Collections;

namespace Vantor.UI;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class UITools
{
    private const string _zoneName = "Server Time Zone";

    private TimeZoneInfo? ServerTimeZoneInfo;

    /// <summary>Updates the layout of an object in the next frame. Start it as a routine.</summary>
    public IEnumerator RefreshContentSizeFitter_Delay(SceneObject obj)
    {
        yield return null;
        if (obj != null)
        {
            RefreshContentSizeFitter2(obj);
        }
    }

    public Color GetTabColor(bool Selected) => CreateColorByHex(Selected ? "#32302a" : "#9DC9F4");

    public TimeZoneInfo GetServerTimeZoneInfo() =>
        ServerTimeZoneInfo ??= TimeZoneInfo.CreateCustomTimeZone(_zoneName, TimeSpan.FromHours(SysMgr.GetInstance().TimeZone), _zoneName, _zoneName);

    public string ShowNumber2(uint Value) => ShowNumber(Value);

    /// <summary>Does nothing, because effects in a list are always hidden outside the list's view.</summary>
    public void SetScrollViewParticlesArea(SceneObject content, SceneObject item)
    {
    }
}
