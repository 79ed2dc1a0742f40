namespace Vantor;

/// <summary>How closely an outline around points (a concave hull) follows them, from A (loosely) to E (most closely).</summary>
public enum E_Accuracy
{
    A = 1,
    B = 2,
    C = 3,
    D = 4,
    E = 5,
}
