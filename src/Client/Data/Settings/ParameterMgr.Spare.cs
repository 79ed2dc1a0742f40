using System.Globalization;

namespace Vantor.Data.Config;

/// <content>
/// Reads single values from the parameter file, by group and name. If a value is missing or can't be read, returns the caller's default. Ready for use,
/// called by nothing yet: so far, the client only needs the values in <see cref="Group_Global"/>.
/// </content>
public sealed partial class ParameterMgr
{
    private const string _bundle = "config.vantor_ab";
    public ParameterInfoGroup? _ParameterInfoGroup;

    public void Init() => _ParameterInfoGroup ??= SchemeTable.Find<ParameterInfoGroup>(_bundle);

    public string GetParameter_string(string Group, string ParameterName, string DefaultValue) => Find(Group, ParameterName) ?? DefaultValue;

    public int GetParameter_int(string Group, string Name, int DefaultValue) =>
        int.TryParse(Find(Group, Name), CultureInfo.InvariantCulture, out var value) ? value : DefaultValue;

    public float GetParameter_float(string Group, string Name, float DefaultValue) =>
        float.TryParse(Find(Group, Name), CultureInfo.InvariantCulture, out var value) ? value : DefaultValue;

    private string? Find(string group, string name)
    {
        Init();
        var values = _ParameterInfoGroup?._GroupValueList.ElementAtOrDefault(_ParameterInfoGroup._GroupNameList.IndexOf(group));
        return values?.ValueList.ElementAtOrDefault(values.KeyList.IndexOf(name));
    }
}
