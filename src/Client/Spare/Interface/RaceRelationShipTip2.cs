using Vantor.Sys.Hero;

namespace Vantor.UI.Role;

/// <summary>The tip with the race bonus of the heroes who guard the player's island.</summary>
public sealed class RaceRelationShipTip2 : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.Garrision.Prefab.RaceRelationShipTip2_prefab;

    public override int NeedShowPanelBase() => TransparentBackground; // nothing is dimmed; a click beside the tip closes it and has no other effect

    /// <summary>Shows a level of the race bonus. Closes the tip at once if the player doesn't want to see it again today.</summary>
    /// <param name="type"><see cref="TeamRaces.SameRaceBonus"/> or <see cref="TeamRaces.ShadowBonus"/>.</param>
    public void Show(byte type, int level)
    {
        if (!CanShow() || HeroInfoMgr.GetRaceRelationshipLevelInfo(type, level) is not { } row)
        {
            CloseAnimatonId = -1; // without an animation
            Close();
            return;
        }
        Controls.Get<Label>("Text_Desc1").Text = Text(row.Desc1);
        Controls.Get<Label>("Text_Desc2").Text = Text(row.Desc2);
        Controls.Get<Label>("Text_Desc3").Text = Text(row.Desc3);
        HeroSys.GetInstance().RaceRelationShip_OneDayShow.SetUpToggle(Controls.Get<Toggle>("Toggle"));
    }

    private static bool CanShow() => HeroSys.GetInstance().RaceRelationShip_OneDayShow.CheckCanShow();
}
