namespace Vantor.Data.Scheme.Mgr;

/// <summary>A tier and one of its steps. The code also calls a tier a class.</summary>
public sealed class ClassInfo
{
    /// <summary>Index of the tier, from 0.</summary>
    public int ClassId;

    /// <summary>Index of the step in the tier, from 0.</summary>
    public int SubId;
}
