using Vantor.Sys.Item;

namespace Vantor.UI.Compents.Hero;

/// <summary>Fills a bar that shows how many of an item the player has and needs.</summary>
internal static class FragmentBar
{
    /// <summary>Shows how many fragments the player has of those needed to get a hero.</summary>
    public static void ShowFragments(SceneObject bar, int hero, bool isShown)
    {
        var fragment = SchemeMgr.singleton.GetItemInfoMgr().GetHeroFragment(hero);
        bar.SetActive(isShown && fragment != null);
        if (fragment != null)
        {
            Show(bar, fragment.ItemId, fragment.Num);
        }
    }

    public static void Show(SceneObject bar, int item, int needed)
    {
        var held = Math.Min(needed, ItemSys.GetInstance().GetItemCount(item));
        bar.Transform.Find("Bar/Text")!.Owner.GetComponent<Label>()!.Text = $"{held}/{needed}";
        bar.Transform.Find("Bar/Fill")!.Owner.GetComponent<Image>()!.FillAmount = held / (float)needed;
    }
}
