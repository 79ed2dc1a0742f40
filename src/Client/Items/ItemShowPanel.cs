namespace Vantor.UI.Item;

/// <summary>The tip that explains an item or a resource.</summary>
public sealed class ItemShowPanel : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Item.Prefab.ItemShowPanel_prefab;

    /// <param name="itemId">Id of an item. A negative id stands for a resource, such as -1 for gold.</param>
    /// <param name="num">Number of items; 0 isn't shown.</param>
    public void ShowItem(int itemId, int num)
    {
        SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(itemId, out var name, out var description);
        Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>().InitItem(index: 0, itemId, Num: 0); // without the number, which has a line of its own
        Controls.Get<Label>("Text_Name").Text = name;
        Controls.Get<Label>("Text_Desc").Text = description;
        var number = Controls.Get<Label>("Text_Num");
        number.Owner.SetActive(num != 0);
        number.Text = Text(SharedTexts.Count) + UITools.GetInstance().ShowNumber((uint)num);
    }
}
