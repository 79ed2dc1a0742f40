using Vantor.Sys.Item;
using Vantor.UI.Item;

namespace Vantor.UI.Main;

/// <summary>
/// The part of the bar that shows how many of certain items the player has, for panels that spend them. The first and third item take the
/// place of crystals, the second takes the place of gold.
/// </summary>
public sealed partial class PlayerResourcesPanel
{
    private readonly ResourceSlot[] _items = new ResourceSlot[3];

    /// <summary>Ids of the items; 0 for none.</summary>
    private readonly int[] _itemIds = new int[3];

    /// <param name="ItemId1">Id of the first item; 0 for none, also for <paramref name="ItemId2"/>.</param>
    public void ShowItemResources(int ItemId1, int ItemId2, bool animate)
    {
        if (CrystalVisible == null)
        {
            _crystal.IsShown = ItemId1 == 0;
        }
        ShowItem(0, ItemId1, animate);
        SetExpVisible(ExpVisible);
        if (ItemId2 != 0)
        {
            Arrange(shown: [], hidden: [_exp, _gold]);
        }
        ShowItem(1, ItemId2, animate);
    }

    public void ShowItem3Resource(int ItemId3, bool animate)
    {
        if (ItemId3 != 0 && CrystalVisible == null)
        {
            _crystal.IsShown = false;
        }
        ShowItem(2, ItemId3, animate);
    }

    private void ShowItem(int slot, int itemId, bool animate)
    {
        _itemIds[slot] = itemId;
        _items[slot].IsShown = itemId != 0;
        if (itemId != 0)
        {
            _items[slot].Show(UIResourcesMgr.GetInstance().GetItemIconByItemId(itemId));
            _items[slot].Count.SetValue((uint)ItemSys.GetInstance().GetItemCount(itemId), animate);
        }
    }

    private void FindItems()
    {
        for (var i = 0; i < _items.Length; i++)
        {
            var slot = i;
            var name = $"Btn_Item{i + 1}";
            var button = _controls!.Get(name).Transform;
            _items[i] = new(button.Owner, button.Find("Image_Item")!, button.Find("Text_Item")!.Owner) { IsShown = false };
            _controls.OnClick(name, () => OnItemClick(slot));
        }
    }

    private void OnItemClick(int slot)
    {
        if (slot == 2)
        {
            ShowResTip(Net.Msg.ResourceType.RT_None, _items[slot].Icon.Owner);
            return;
        }
        UIMgr.instance.OpenPanel<ItemShowPanel>().ShowItem(_itemIds[slot], 0);
    }

    private void On_SMT_Item_RefreshItemList()
    {
        if (_itemIds[0] > 0 || _itemIds[1] > 0)
        {
            ShowItemResources(_itemIds[0], _itemIds[1], true);
        }
        if (_itemIds[2] > 0)
        {
            ShowItem3Resource(_itemIds[2], true);
        }
    }
}
