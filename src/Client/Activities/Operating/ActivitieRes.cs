using Vantor.Sys.Item;
using Vantor.UI.Item;

namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>A cell that shows how many of an item the player has.</summary>
public sealed class ActivitieRes : SkinPart
{
    private int ItemId;

    public void Show(int itemId)
    {
        ItemId = itemId;
        Controls.Get<Image>("Image_Item").Sprite = UIResourcesMgr.GetInstance().GetItemIcon(SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(itemId)?.Icon ?? 0);
        Controls.Get<Label>("Text_Num").Text = UITools.GetInstance().ShowNumber((uint)ItemSys.GetInstance().GetItemCount(itemId));
    }

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => UIMgr.instance.OpenPanel<ItemShowPanel>().ShowItem(ItemId, num: 0)); // 0: without a number
}
