namespace Vantor;

public static class E_AccuracyExtension
{
    /// <summary>From 1 for A down to -1 for E. What isn't a grade counts as D.</summary>
    public static float GetAccuracy(this E_Accuracy grade) =>
        grade is >= E_Accuracy.A and <= E_Accuracy.E ? 1.5f - ((int)grade * 0.5f) : -0.5f;
}
