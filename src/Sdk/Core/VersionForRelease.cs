namespace Vantor.SDK;

/// <summary>The version of a release, such as "1.4.2.311 KX5": three numbers, the build, and the update. The last two are optional.</summary>
internal sealed class VersionForRelease : ISDKVersion
{
    private const string _updateMark = "KX";

    private readonly string _version;
    private readonly string _numbers;
    private readonly string _update;

    public VersionForRelease(string version)
    {
        _version = version;
        var words = version.Split(' ');
        var numbers = words[0].Split('.');
        var main = string.Join('.', numbers.Take(3));
        var buildId = numbers.Length > 3 ? numbers[3] : main; // without a build, the three numbers are repeated
        _numbers = buildId == "" ? main : $"{main}+{buildId}";
        _update = words.FirstOrDefault(static word => word.Contains(_updateMark))?.Replace(_updateMark, "") ?? "";
    }

    /// <summary>Returns the version for reports, such as "1.4.2+311 with KX5".</summary>
    public string GenerateCodebase() => _update == "" ? _numbers : $"{_numbers} with KX{_update}";

    /// <summary>Returns the full text of the version, unchanged.</summary>
    public string GenerateProduct() => _version;

    /// <summary>Returns the version for the User-Agent header, such as "1.4.2+311 (with KX5)".</summary>
    public string GenerateUA() => _update == "" ? _numbers : $"{_numbers} (with KX{_update})";
}
