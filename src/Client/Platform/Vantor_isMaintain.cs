namespace Vantor.Sys;

/// <summary>When the maintenance is, in seconds since 1970.</summary>
public sealed class Vantor_isMaintain
{
    public long startAt;
    public long endAt;
}
