using System.Text;

namespace Vantor.UI.Compents;

/// <summary>Limits the length of an input field for the server, which counts bytes: one for a letter, two for a Chinese character.</summary>
public sealed class InputCtrl : Component
{
    private static readonly Encoding _encoding = FindEncoding();

    /// <summary>The last text that wasn't too long.</summary>
    private string LastStr = "";

    /// <summary>Maximum length of the text in bytes.</summary>
    private int _ByteCount;

    public delegate void OnLengthChanged(int byteCount);

    public event OnLengthChanged? OnLengthChangedEvent;

    private InputField _InputField => GetComponent<InputField>()!;

    public void SetLimitLength(int ByteCount) => _ByteCount = ByteCount;

    protected override void Created()
    {
        LastStr = _InputField.Text;
        _InputField.Changed.Add(LimitLength);
    }

    private void LimitLength(string changed)
    {
        var text = _InputField.Text; // another handler may have changed the text again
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
