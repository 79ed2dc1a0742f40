namespace Vantor;

/// <summary>How deep an outline around points (a concave hull) may cut in between them, from A (hardly at all) to E (deepest). A setting for developers.</summary>
public enum E_Accuracy
{
    A = 1,
    B = 2,
    C = 3,
    D = 4,
    E = 5,
}
