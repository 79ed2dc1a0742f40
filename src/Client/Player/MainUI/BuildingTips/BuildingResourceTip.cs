using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.UI.Main.BuildingTips;

/// <summary>The tip over a building with resources. A click collects this resource from all buildings.</summary>
public sealed class BuildingResourceTip : BuildingTipBase
{
    /// <summary>Seconds for which the tip stays hidden once hardly anything is left to collect.</summary>
    private const int ShowInterval = 300;

    private BuildingData aData = null!;

    /// <summary>The resource that the tip shows.</summary>
    private ResourceType LastResType;

    /// <summary>Whether the building had resources to collect and no upgrade in progress when the tip was last updated.</summary>
    private bool _Visible;

    /// <summary>Server time in seconds from which the tip can appear again.</summary>
    private long ShowTime;

    /// <summary>Fills or hides the tip. Returns false if a newly created tip isn't needed and should be destroyed.</summary>
    /// <param name="payload">A <see cref="SM_ResourceBuilding"/>: the resource, and whether it can be collected.</param>
    public override bool ShowTip(BuildingData data, object? payload)
    {
        aData = data;
        if (data.EndTime > 0) // the building is being upgraded
        {
            _SetVisible(false);
            return false;
        }
        if (payload is not SM_ResourceBuilding resources || SysMgr.Now < ShowTime)
        {
            return false; // before ShowTime, the tip is already hidden
        }
        if (resources.Status == 0) // just collected, or hardly anything to collect
        {
            HideForInterval();
            return true; // keeps the hidden tip for later
        }
        if (ResourceBuildingSys.GetInstance().WasJustCollected((ResourceType)resources.ResType)) // collected before this tip was created
        {
            _SetVisible(false);
            return false;
        }
        LastResType = (ResourceType)resources.ResType;
        Owner.Controls().Get<Image>("Image").Sprite = UIResourcesMgr.GetInstance().GetResoucesIcon_Small(LastResType);
        _SetVisible(true);
        return true;
    }

    public override void SetVisible(bool isVisible) => Owner.SetActive(isVisible && _Visible);

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(OnClick);

    private void OnClick()
    {
        Log.Info("OnClick 1"); // clicked
        var home = SelfSceneController.GetInstance();
        var refusal = home.CollectResource(aData.IndexId);
        if (refusal != 0)
        {
            Log.Info("OnClick 2"); // refused
            home.ShowResourceCollectInfo(refusal, LastResType, ShowType3: false); // shows why, except when it is only too early
            return;
        }
        Log.Info("OnClick 3"); // collected
        HideForInterval();
    }

    private void HideForInterval()
    {
        ShowTime = SysMgr.Now + ShowInterval;
        _SetVisible(false);
    }

    private void _SetVisible(bool isVisible)
    {
        _Visible = isVisible;
        Owner.SetActive(isVisible);
    }
}
