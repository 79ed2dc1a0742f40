using Vantor.Sys.Building.Data;

namespace Vantor.UI.Main.BuildingTips;

/// <summary>The tip over an empty hero camp, if the player has a hero who guards no building.</summary>
public sealed class HeroGarrisionTip : BuildingTipBase
{
    private int _building;

    /// <summary>Always returns true, because the main screen only shows this tip over camps that need a hero.</summary>
    public override bool ShowTip(BuildingData data, object? payload)
    {
        _building = data.IndexId;
        return true;
    }

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(
        () => Post(SysMessageTypes.SMT_OpenGarrisonPanel, _building));
}
