using Vantor.Sys.Item;

namespace Vantor.UI.Compents.Hero;

/// <summary>A bar that tells how many of an item the player has of those that it takes.</summary>
internal static class FragmentBar
{
    /// <summary>Of the fragments that call a hero.</summary>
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
