using Vantor.Sys.Item;

namespace Vantor.UI.Compents.Hero;

/// <summary>Fills a bar that shows how many of an item the player has and needs.</summary>
internal static class FragmentBar
{
    /// <summary>Shows how many fragments the player has of those needed to get a hero.</summary>
    public static void ShowFragments(SceneObject place, int hero, bool isShown)
    {
        var fragment = SchemeMgr.singleton.GetItemInfoMgr().GetHeroFragment(hero);
        place.SetActive(isShown && fragment != null);
        if (fragment != null)
        {
            Show(place, fragment.ItemId, fragment.Num);
        }
    }

    public static void Show(SceneObject place, int item, int needed)
    {
        var held = Math.Min(needed, ItemSys.GetInstance().GetItemCount(item));
        place.Transform.Find("Bar/Text")!.Owner.GetComponent<Label>()!.Text = $"{held}/{needed}";
        place.Transform.Find("Bar/Fill")!.Owner.GetComponent<Image>()!.FillAmount = held / (float)needed;
    }
}
