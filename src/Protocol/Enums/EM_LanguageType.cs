namespace Vantor.Net.Msg;

/// <summary>The language of a player or a guild.</summary>
public enum EM_LanguageType
{
    /// <summary>No language, or one that isn't in this list.</summary>
    E_NONE = 0,
    /// <summary>Any language, in searches.</summary>
    E_ALL = 1,
    E_EN = 2,
    E_ZHCN = 3,
    E_ES = 4,
    /// <summary>Traditional Chinese.</summary>
    E_TC = 5,
    /// <summary>No language: the number after the last one.</summary>
    E_MAX = 6,
}
