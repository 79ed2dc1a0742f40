using Vantor.Controller.Sound;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.Compents;

/// <summary>The button of a tab, with its sound and animation. It reports which tab was clicked.</summary>
public sealed class TabCtrl_Button : Component
{
    private int TabId = -1;

    /// <summary>Id of the button's running animation; -1 for none.</summary>
    private int RunningId = -1;

    public delegate void ItemClick(int tabId);

    /// <summary>Raised when the tab is clicked; the argument is the tab's id.</summary>
    public event ItemClick? ItemClickEvent;

    public bool PlayAnimation { get; set; }

    public void SetTabId(int id) => TabId = id;

    public void TabClick()
    {
        if (PlayAnimation)
        {
            var player = UIAnimationPlayer.GetInstance();
            player.Complete(RunningId);
            RunningId = player.Play(Owner, (int)ButtonAnimatonType.NORMAL)?.RunningId ?? -1;
        }
        ItemClickEvent?.Invoke(TabId);
    }

    protected override void Created()
    {
        var button = Owner.GetOrAddComponent<Button>();
        button.Clicked.Add(TabClick);
        if (!Owner.TryGetComponent<ButtonSoundCtrl>(out _))
        {
            button.Clicked.Add(SoundController.singleton.PlayNomalSelectedButton);
        }
    }
}
