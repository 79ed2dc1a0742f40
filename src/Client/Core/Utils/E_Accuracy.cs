namespace Vantor;

/// <summary>How closely something is followed, from A, the closest, to E.</summary>
public enum E_Accuracy
{
    A = 1,
    B = 2,
    C = 3,
    D = 4,
    E = 5,
}
