using Vantor.Sys.Quest;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.Quest;

/// <summary>A chest over a bar of points. It shines while it can be opened, and stands open once it was.</summary>
public sealed class QuestBox : SkinPart
{
    private const int _kinds = 4;

    /// <summary>0 for none.</summary>
    private int _trembling;

    public event Action? ClickEvent;

    /// <param name="kind">From 0; later chests look more precious.</param>
    public static Sprite? PictureOf(int kind, bool isOpen) =>
        UIResourcesMgr_Base.GetIconFromPath("UI/Quest/Icon/", $"Chest{Math.Min(kind + 1, _kinds)}{(isOpen ? "_open" : "")}.png");

    public void Show(int kind, int points, BoxStatus status)
    {
        Controls.Get<Image>("Image").Sprite = PictureOf(kind, status == BoxStatus.Taken);
        Controls.Get<Label>("Text").Text = points.ToString();
        Controls.Get("Image_Taken").SetActive(status == BoxStatus.Taken);
        Controls.Get("GO_Ready").SetActive(status == BoxStatus.Ready);
        Tremble(status == BoxStatus.Ready);
    }

    protected override void Created()
    {
        Controls.OnClick("Button_Box", () => ClickEvent?.Invoke());
        Controls.Get("Glow").Transform.TweenScale(new Vector3(1.1f), 0.7f).SetEase(Ease.InOutSine).SetLoops(-1, LoopKind.BackAndForth);
    }

    protected override void Destroyed() => Tremble(false);

    private void Tremble(bool isOn)
    {
        const int trembling = 77;
        if (isOn == _trembling > 0)
        {
            return;
        }
        if (isOn)
        {
            _trembling = UIAnimationPlayer.GetInstance().Play(Controls.Get("Image"), trembling, IndexId: 1)?.RunningId ?? 0;
            return;
        }
        UIAnimationPlayer.GetInstance().Rewind(_trembling);
        UIAnimationPlayer.GetInstance().Stop(_trembling);
        _trembling = 0;
    }
}
