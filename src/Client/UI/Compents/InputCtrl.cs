using System.Text;

namespace Vantor.UI.Compents;

/// <summary>
/// Keeps what is typed into a field short enough for the server, which counts bytes: one for a letter, two for a Chinese
/// character. What doesn't fit any more isn't taken.
/// </summary>
public sealed class InputCtrl : Component
{
    private static readonly Encoding _encoding = FindEncoding();

    private string LastStr = "";
    private int _ByteCount;

    public delegate void OnLengthChanged(int byteCount);

    public event OnLengthChanged? OnLengthChangedEvent;

    private InputField _InputField => GetComponent<InputField>()!;

    public void SetLimitLength(int ByteCount) => _ByteCount = ByteCount;

    protected override void Created()
    {
        LastStr = _InputField.Text;
        _InputField.Changed.Add(Check);
    }

    private void Check(string changed)
    {
        var text = _InputField.Text; // others who hear of the change may have changed it again
        var length = _encoding.GetByteCount(text);
        if (length > _ByteCount)
        {
            _InputField.SetQuietly(LastStr);
            return;
        }
        LastStr = text;
        OnLengthChangedEvent?.Invoke(length);
    }

    private static Encoding FindEncoding()
    {
        Encoding.RegisterProvider(CodePagesEncodingProvider.Instance);
        return Encoding.GetEncoding("GB2312");
    }
}
