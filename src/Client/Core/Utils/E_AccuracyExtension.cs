namespace Vantor;

/// <summary>Converts an <see cref="E_Accuracy"/> to the number with which an outline is computed.</summary>
public static class E_AccuracyExtension
{
    /// <summary>
    /// Returns 1 for A, down to -1 for E. The lower the number, the more closely the outline follows its points. An undefined grade counts as D.
    /// </summary>
    public static float GetAccuracy(this E_Accuracy grade) =>
        grade is >= E_Accuracy.A and <= E_Accuracy.E ? 1.5f - ((int)grade * 0.5f) : -0.5f;
}
