namespace Vantor.SDK;

/// <summary>
/// The SDK's version. "1.4.2.311 KX5" has three numbers, the build and an update; a text with "alpha" or "beta" in it says all by itself.
/// </summary>
public sealed class VantorVersion
{
    private const string _updateMark = "KX";

    private readonly string _text;
    private readonly string _codebase;
    private readonly string _update = "";

    public VantorVersion(string text)
    {
        _text = _codebase = text.Trim();
        if (_text.Contains("alpha") || _text.Contains("beta"))
        {
            return;
        }
        var words = _text.Split(' ');
        var numbers = words[0].Split('.');
        var main = string.Join('.', numbers.Take(3));
        _codebase = $"{main}+{(numbers.Length > 3 ? numbers[3] : main)}";
        _update = words.FirstOrDefault(static word => word.Contains(_updateMark))?.Replace(_updateMark, "") ?? "";
    }

    public string GenerateCodebase() => _update == "" ? _codebase : $"{_codebase} with KX{_update}";

    public string GenerateProduct() => _text;

    public string GenerateUA() => _update == "" ? _codebase : $"{_codebase} (with KX{_update})";
}
