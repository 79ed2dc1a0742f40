namespace Vantor;

/// <summary>How closely a drawn outline follows its points, from A (closest) to E. The developers' outline tool has this setting.</summary>
public enum E_Accuracy
{
    A = 1,
    B = 2,
    C = 3,
    D = 4,
    E = 5,
}
