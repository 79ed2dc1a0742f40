using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.UI.Main.BuildingTips;

/// <summary>A building has something to collect: a touch brings it in.</summary>
public sealed class BuildingResourceTip : BuildingTipBase
{
    private BuildingData _building = null!;
    private ResourceType _resource;
    private bool _Visible;

    public override bool ShowTip(BuildingData data, object? payload)
    {
        _building = data;
        if (data.SecondsLeft > 0)
        {
            Show(false);
            return false;
        }
        if (payload is not SM_ResourceBuilding store)
        {
            return false;
        }
        if (store.Status == 0 || ResourceBuildingSys.GetInstance().IsResting((ResourceType)store.ResType))
        {
            Show(false);
            return false;
        }
        _resource = (ResourceType)store.ResType;
        Owner.Controls().Get<Image>("Image").Sprite = UIResourcesMgr.GetInstance().GetResoucesIcon_Small(_resource);
        Show(true);
        return true;
    }

    public override void SetVisible(bool isVisible) => base.SetVisible(isVisible && _Visible);

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(OnClick);

    private void OnClick()
    {
        var home = SelfSceneController.GetInstance();
        var refusal = home.CollectResource(_building.IndexId);
        if (refusal == 0)
        {
            Show(false);
            return;
        }
        home.ShowResourceCollectInfo(refusal, _resource, false);
    }

    private void Show(bool isVisible)
    {
        _Visible = isVisible;
        Owner.SetActive(isVisible);
    }
}
