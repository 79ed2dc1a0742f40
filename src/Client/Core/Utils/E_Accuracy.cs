namespace Vantor;

/// <summary>Grades of accuracy, from A (highest) to E (lowest).</summary>
public enum E_Accuracy
{
    A = 1,
    B = 2,
    C = 3,
    D = 4,
    E = 5,
}
