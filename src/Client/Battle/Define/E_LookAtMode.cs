namespace Vantor.Battle.Define;

/// <summary>Where something looks while it flies.</summary>
public enum E_LookAtMode
{
    eNull,
    Target,
    Path,
}
