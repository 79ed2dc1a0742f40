namespace Vantor.UI.Mall;

/// <summary>An item in a gift, with its name and count.</summary>
public class GiftItem_RewardItem : SkinPart
{
    private GoodsItem? _picture;

    /// <param name="itemId">Id of an item. A negative id stands for a resource, such as -1 for gold.</param>
    public void InitItem(int itemId, int num)
    {
        if (itemId > 0 && SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(itemId) == null)
        {
            Log.Error($"ItemId:{itemId}不存在."); // "There is no such item."
            return;
        }
        if (_picture == null)
        {
            _picture = Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>();
            _picture.ExplainOnClick();
        }
        _picture.InitItem(index: 0, itemId, num);
        _picture.SetNum(""); // the number is shown after the name
        SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(itemId, out var name, out _);
        Controls.Get<Label>("Text_Name").Text = name;
        Controls.Get<Label>("Text_Value").Text = num < 1 ? "" : UITools.GetInstance().ShowNumber((uint)num);
    }
}
