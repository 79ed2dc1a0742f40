namespace Vantor.UI.Compents;

/// <summary>A red dot: seen while something waits, with the number where there is room for it.</summary>
public sealed class RedPointUI : Component
{
    /// <summary>Whether the number is shown.</summary>
    public bool showNum = true;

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
