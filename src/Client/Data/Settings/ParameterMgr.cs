using System.Globalization;

namespace Vantor.Data.Config;

/// <summary>Named values in named groups, set by designers. The methods return the caller's default if a value is missing or can't be read.</summary>
public sealed class ParameterMgr : Sys_Singleton<ParameterMgr>
{
    private const string _bundle = "config.vantor_ab";

    private ParameterGruopMgr? _ParameterGruopMgr;

    public ParameterInfoGroup? _ParameterInfoGroup;

    public void Init() => _ParameterInfoGroup ??= SchemeTable.Find<ParameterInfoGroup>(_bundle);

    public ParameterGruopMgr GetParameterGruopMgr() => _ParameterGruopMgr ??= new ParameterGruopMgr();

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
