namespace Vantor.Battle.Behaviours;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class InternalProcessSys
{
    /// <summary>Says something, or something else. Where nothing has been said yet, this is the beginning.</summary>
    public static void WriteParameter<T>(ref Dictionary<string, object?>? parameters, string name, T value) => (parameters ??= [])[name] = value;
}
