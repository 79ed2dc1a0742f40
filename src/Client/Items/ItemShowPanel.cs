namespace Vantor.UI.Item;

/// <summary>What an item or a resource is: the tip behind most cells.</summary>
public sealed class ItemShowPanel : UIBase_Tips
{
    private const int _count = 2;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Item.Prefab.ItemShowPanel_prefab;

    /// <param name="itemId">Below 1 for a resource: its type, negated.</param>
    /// <param name="num">0 isn't shown.</param>
    public void ShowItem(int itemId, int num)
    {
        SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(itemId, out var name, out var description);
        Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>().InitItem(0, itemId, 0);
        Controls.Get<Label>("Text_Name").Text = name;
        Controls.Get<Label>("Text_Desc").Text = description;
        var number = Controls.Get<Label>("Text_Num");
        number.Owner.SetActive(num != 0);
        number.Text = Text(_count) + UITools.GetInstance().ShowNumber((uint)num);
    }
}
