namespace Vantor.Net.Msg;

/// <summary>The language of a guild.</summary>
public enum EM_LanguageType
{
    E_NONE = 0,
    /// <summary>Any language, in searches.</summary>
    E_ALL = 1,
    E_EN = 2,
    E_ZHCN = 3,
    E_ES = 4,
    E_TC = 5,
    E_MAX = 6,
}
