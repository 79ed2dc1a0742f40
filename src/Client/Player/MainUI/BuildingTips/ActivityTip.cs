using Vantor.Sys.Building.Data;
using Vantor.UI.Activity.OperatingActivities;

namespace Vantor.UI.Main.BuildingTips;

/// <summary>The tip for running events. A click opens them. No screen shows this tip yet.</summary>
public sealed class ActivityTip : BuildingTipBase
{
    private const int _rewardBoxIcon = 5;

    /// <summary>Returns true: the tip needs no data, so it can always be shown.</summary>
    public override bool ShowTip(BuildingData data, object? payload) => true;

    protected override void Created()
    {
        Owner.Controls().Get<Image>("Image_Func").Sprite = UIResourcesMgr.GetInstance().GetBoxIcon(_rewardBoxIcon, isOpen: false);
        GetComponent<Button>()!.Clicked.Add(static () => UIMgr.instance.OpenPanel<OperatingActivitiesPanel>().ShowCurActivitie());
    }
}
