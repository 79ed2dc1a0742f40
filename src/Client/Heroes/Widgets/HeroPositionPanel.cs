using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Hero;

/// <summary>The tip that explains the race and the roles of a hero or building.</summary>
public class HeroPositionPanel : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Share.Prefab.Control.HeroPositionPanel_prefab;

    public override int NeedShowPanelBase() => TransparentBackground; // nothing is dimmed, but a click beside the tip doesn't reach what is behind it

    /// <param name="positions">Numbers of the roles in battle, such as healer.</param>
    public void Show(List<byte> positions, int race)
    {
        ShowRace(race);
        HeroRoles.Fill(Controls.Get("Image_Base").Transform, slotName: "Pos", positions, ShowHeroPos);
        UITools.GetInstance().RefreshContentSizeFitter(SkinObject);
    }

    private void ShowRace(int race)
    {
        Controls.Get<Image>("Image_Race").Sprite = UIResourcesMgr.GetInstance().GetHeroRaceIcon(race);
        Controls.Get<Label>("Text_Race").Text = GetRaceText(race);
    }

    private static void ShowHeroPos(SceneObject slot, int role)
    {
        slot.Transform.Find("Image_Name")!.Owner.GetComponent<Image>()!.Sprite = HeroRoles.IconOf(role);
        slot.Transform.Find("Image_Name/Text_Name")!.Owner.GetComponent<Label>()!.Text = HeroRoles.NameOf(role);
        slot.Transform.Find("Text_Comment")!.Owner.GetComponent<Label>()!.Text = HeroRoles.DescriptionOf(role);
    }

    /// <summary>Places the tip above the control that it explains, with both left edges aligned.</summary>
    public void SetTarget(SceneObject target) => TipPlace.PutAbove(Controls.Get("Image_Base"), target, side: 0);
}
