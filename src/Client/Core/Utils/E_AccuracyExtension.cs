namespace Vantor;

/// <summary>Converts grades of accuracy to numbers, for the outlines that developer tools draw around points on the ground.</summary>
public static class E_AccuracyExtension
{
    /// <summary>Converts a grade to a number from 1 (A, the least accurate) to -1 (E, the most accurate). An undefined grade counts as D.</summary>
    public static float GetAccuracy(this E_Accuracy grade) =>
        grade is >= E_Accuracy.A and <= E_Accuracy.E ? 1.5f - ((int)grade * 0.5f) : -0.5f;
}
