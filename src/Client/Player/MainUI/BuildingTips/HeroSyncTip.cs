using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;

namespace Vantor.UI.Main.BuildingTips;

/// <summary>The tip for what the player can unlock at the resonance crystal. No screen shows this tip yet.</summary>
public sealed class HeroSyncTip : BuildingTipBase
{
    private const int _coreType = 1;
    private const int _resonanceFunction = 1;

    /// <summary>Distance from the core to the point that the camera looks at, in cells.</summary>
    private static readonly Vector2 _cameraOffset = new(2);

    /// <summary>Returns true: the tip needs no data, so it can always be shown.</summary>
    public override bool ShowTip(BuildingData data, object? payload) => true;

    protected override void Created()
    {
        Owner.Controls().Get<Image>("Image_Func").Sprite = UIResourcesMgr.GetInstance().GetBuildingFunc(_coreType, _resonanceFunction);
        GetComponent<Button>()!.Clicked.Add(static () =>
        {
            if (BuildingSys.GetInstance().GetCenterBuildingData() is { } core)
            {
                SelfSceneController.GetInstance().LookAtBuilding(core.IndexId, _cameraOffset, buildingUp: false, showBuildingList: true);
            }
        });
    }
}
