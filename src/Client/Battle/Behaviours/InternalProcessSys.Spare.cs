namespace Vantor.Battle.Behaviours;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class InternalProcessSys
{
    /// <summary>Sets a parameter. Creates the dictionary if it is null.</summary>
    public static void WriteParameter<T>(ref Dictionary<string, object?>? parameters, string name, T value) => (parameters ??= [])[name] = value;
}
