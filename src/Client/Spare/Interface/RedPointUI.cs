namespace Vantor.UI.Compents;

/// <summary>
/// A red dot on the screen, which is visible while the number in its <see cref="RedPoint"/> is above 0. The screens of the game use
/// <c>Controls.ShowWhile</c> instead.
/// </summary>
[ForContent]
public sealed class RedPointUI : Component
{
    public bool showNum = true;

    /// <summary>The dot's data; null before <see cref="Init"/>.</summary>
    private RedPoint? _rp;

    public void Init(RedPoint point) => _rp = point;

    public void RefreshUI(int num)
    {
        Owner.SetActive(num > 0);
        var _textNum = Transform.Find("Text_Num");
        if (_textNum != null)
        {
            _textNum.Owner.SetActive(showNum);
            _textNum.Owner.GetComponent<Label>()!.Text = num.ToString();
        }
    }

    protected override void Destroyed() => _rp?.OnDestory();
}
