using Vantor.UI.Hero;

namespace Vantor.UI.Compents.Hero;

/// <summary>Shows the roles of a hero or building in battle, such as healer. Tables call the roles positions.</summary>
public sealed class HeroPositionCtrl : Component
{
    /// <summary>Value of <see cref="PanelId"/> for events: <see cref="HeroPositionPanel2"/>.</summary>
    public const int EventPanel = 2;

    /// <summary>Value of <see cref="PanelId"/> for new heroes: <see cref="HeroPositionPanel3"/>.</summary>
    public const int NewHeroPanel = 3;

    private List<byte> _roles = [];
    private int _race;

    /// <summary>The panel that explains the roles: <see cref="EventPanel"/>, <see cref="NewHeroPanel"/>, or any other number for the usual one.</summary>
    public int PanelId { private get; set; }

    public void Show(HeroInfo hero) => Show(hero.aHeroBaseInfo.Position, hero.aHeroBaseInfo.Race);

    public void Show(BuildingBaseInfo building) => Show(building.Position, building.Race);

    private void Show(List<byte> roles, int race)
    {
        _roles = roles;
        _race = race;
        Owner.SetActive(roles.Count > 0);
        HeroRoles.Fill(Transform, "HeroPosition", roles, ShowHeroPos);
        UITools.GetInstance().RefreshContentSizeFitter(Owner);
    }

    private static void ShowHeroPos(SceneObject slot, int role)
    {
        var controls = slot.Controls();
        controls.Get<Image>("Image").Sprite = HeroRoles.IconOf(role);
        controls.Get<Label>("Text").Text = HeroRoles.NameOf(role);
    }

    protected override void Created() => Owner.GetComponent<Button>()!.Clicked.Add(OnButton_HeroPositionClick);

    private void OnButton_HeroPositionClick()
    {
        if (PanelId == EventPanel)
        {
            UIMgr.instance.OpenPanel<HeroPositionPanel2>().Show(_roles, _race); // the panel's skin says where the panel opens
            return;
        }
        HeroPositionPanel panel = PanelId == NewHeroPanel ? UIMgr.instance.OpenPanel<HeroPositionPanel3>() : UIMgr.instance.OpenPanel<HeroPositionPanel>();
        panel.Show(_roles, _race);
        panel.SetTarget(Owner);
    }
}
