namespace Vantor;

/// <summary>Converts an <see cref="E_Accuracy"/> to a number.</summary>
public static class E_AccuracyExtension
{
    /// <summary>Converts a grade to a number from 1 (A, the least accurate) to -1 (E, the most accurate). An undefined grade counts as D.</summary>
    public static float GetAccuracy(this E_Accuracy grade) =>
        grade is >= E_Accuracy.A and <= E_Accuracy.E ? 1.5f - ((int)grade * 0.5f) : -0.5f;
}
