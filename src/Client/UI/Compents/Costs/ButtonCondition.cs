using Vantor.Controller.Sound;
using Vantor.Sys.Item;
using Vantor.UI.Item;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.Compents;

/// <summary>Opens a tip about a cost when the player clicks it.</summary>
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
