using Vantor.Sys.Item;

namespace Vantor.UI.Compents.Hero;

/// <summary>A bar that shows how many fragments the player has of those needed to get a hero.</summary>
internal static class FragmentBar
{
    /// <summary>Fills the bar. Hides it if <paramref name="isShown"/> is false, or if no fragments exist for this hero.</summary>
    public static void ShowFragments(SceneObject bar, int heroId, bool isShown)
    {
        var fragment = SchemeMgr.singleton.GetItemInfoMgr().GetHeroFragment(heroId);
        bar.SetActive(isShown && fragment != null);
        if (fragment == null)
        {
            return;
        }
        var needed = fragment.Num;
        var held = Math.Min(needed, ItemSys.GetInstance().GetItemCount(fragment.ItemId));
        bar.Transform.Find("Bar/Text")!.Owner.GetComponent<Label>()!.Text = $"{held}/{needed}";
        bar.Transform.Find("Bar/Fill")!.Owner.GetComponent<Image>()!.FillAmount = held / (float)needed;
    }
}
