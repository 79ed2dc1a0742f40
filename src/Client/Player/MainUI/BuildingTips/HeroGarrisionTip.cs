using Vantor.Sys.Building.Data;

namespace Vantor.UI.Main.BuildingTips;

/// <summary>Nobody lives here, and a hero has no home: a touch offers the heroes.</summary>
public sealed class HeroGarrisionTip : BuildingTipBase
{
    private int _building;

    public override bool ShowTip(BuildingData data, object? payload)
    {
        _building = data.IndexId;
        return true;
    }

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(
        () => Post(SysMessageTypes.SMT_OpenGarrisonPanel, _building));
}
