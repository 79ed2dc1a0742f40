using System.Collections;

namespace Vantor.UI;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class UITools
{
    private const string _zoneName = "Server Time Zone";

    private TimeZoneInfo? ServerTimeZoneInfo;

    /// <summary>A routine that arranges the object in the next frame.</summary>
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

    /// <summary>Nothing is left to do: the effects in a list keep within its view by themselves.</summary>
    public void SetScrollViewParticlesArea(SceneObject content, SceneObject item)
    {
    }
}
