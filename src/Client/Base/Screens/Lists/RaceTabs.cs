namespace Vantor.UI.Build;

/// <summary>Sets up the tabs for choosing a race.</summary>
internal static class RaceTabs
{
    /// <summary>Gives each tab the icon of its race, and returns the tabs.</summary>
    /// <param name="tabName">Name of the tabs in the skin, without the number at its end.</param>
    /// <param name="firstRace">The race of the first tab; 0 stands for all.</param>
    public static TabCtrl Init(SceneObject owner, string tabName = "Button_Race_Item", int firstRace = 0)
    {
        var tabs = owner.GetOrAddComponent<TabCtrl>();
        tabs.InitTab(tabName);
        tabs.ItemSelectEvent += static (tab, selected, _) => MarkTab(tab, selected);
        for (var i = 0; i < tabs.GetTabCount(); i++)
        {
            var tab = tabs.GetTabObj(i)!;
            var race = firstRace + i;
            SetIcon(tab, "Image_normal", race, selected: false);
            SetIcon(tab, "Image_selected", race, selected: true);
            MarkTab(tab, selected: false);
        }
        return tabs;
    }

    private static void SetIcon(SceneObject tab, string state, int race, bool selected) =>
        tab.Transform.Find($"{state}/Image")!.Owner.GetComponent<Image>()!.Sprite = UIResourcesMgr.GetInstance().GetHeroRaceMemuIcon(race, selected);

    private static void MarkTab(SceneObject tab, bool selected)
    {
        tab.Transform.Find("Image_normal")!.Owner.SetActive(!selected);
        tab.Transform.Find("Image_selected")!.Owner.SetActive(selected);
    }
}
