using Vantor.Sys.Hero;

namespace Vantor.UI.Role;

/// <summary>What the guards gain from their races now; if the player likes, once a day.</summary>
public sealed class RaceRelationShipTip2 : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.Garrision.Prefab.RaceRelationShipTip2_prefab;

    public override int NeedShowPanelBase() => 0;

    /// <summary>Closes at once if the player has seen it today.</summary>
    public void Show(byte type, int level)
    {
        if (!CanShow() || HeroInfoMgr.GetRaceRelationshipLevelInfo(type, level) is not { } row)
        {
            CloseAnimatonId = -1;
            Close();
            return;
        }
        Controls.Get<Label>("Text_Desc1").Text = Text(row.Desc1);
        Controls.Get<Label>("Text_Desc2").Text = Text(row.Desc2);
        Controls.Get<Label>("Text_Desc3").Text = Text(row.Desc3);
        HeroSys.GetInstance().RaceRelationShip_OneDayShow.ShowOn(Controls.Get<Toggle>("Toggle"));
    }

    private static bool CanShow() => HeroSys.GetInstance().RaceRelationShip_OneDayShow.CheckCanShow();
}
