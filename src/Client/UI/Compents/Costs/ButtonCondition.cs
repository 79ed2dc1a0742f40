using Vantor.Controller.Sound;
using Vantor.Sys.Item;
using Vantor.UI.Item;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.Compents;

/// <summary>A cost on an <see cref="UpgradeButton"/>. A click on the cost shows the item or resource that is needed.</summary>
public sealed class ButtonCondition : Component
{
    public CondtionInfo? aCondtionInfo { get; set; }

    protected override void Created()
    {
        var button = GetComponent<Button>();
        if (button != null)
        {
            ButtonCtrl.AddClickEffects(button, ButtonSoundType.Nomal, ButtonAnimatonType.NONE);
            button.Clicked.Add(Show);
        }
    }

    private void Show()
    {
        if (aCondtionInfo is { } cost)
        {
            UIMgr.instance.OpenPanel<ItemShowPanel>().ShowItem(cost.ItemId, ItemSys.GetInstance().GetItemCount(cost.ItemId));
        }
    }
}
