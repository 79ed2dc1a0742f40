namespace Vantor.Battle.Define;

/// <summary>The direction in which an object looks while it flies.</summary>
public enum E_LookAtMode
{
    eNull,
    Target,
    Path,
}
