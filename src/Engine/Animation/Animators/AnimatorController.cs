namespace Vantor.Engine;

/// <summary>The states of an animator, the transitions between them, and its parameters. Several animators can share a controller.</summary>
public sealed class AnimatorController : EngineObject
{
    private readonly Dictionary<string, int> _parameterIndex = [];
    private readonly Dictionary<string, AnimatorState> _statesByName = [];

    public AnimatorController(IReadOnlyList<AnimatorParameter> parameters, IReadOnlyList<AnimatorState> states, IReadOnlyList<AnimatorTransition>? fromAny = null)
    {
        (Parameters, States, FromAny) = (parameters, states, fromAny ?? []);
        Clips = [.. states.Where(static state => state.Clip != null).Select(static state => state.Clip!).Distinct()];
        for (var i = 0; i < parameters.Count; i++)
        {
            _parameterIndex[parameters[i].Name] = i;
        }
        foreach (var state in states)
        {
            _statesByName[state.Name] = state;
        }
    }

    public IReadOnlyList<AnimatorParameter> Parameters { get; }

    /// <summary>The states. An animator starts in the first.</summary>
    public IReadOnlyList<AnimatorState> States { get; }

    /// <summary>Transitions that can begin in any state. They are checked before those of the current state.</summary>
    public IReadOnlyList<AnimatorTransition> FromAny { get; }

    public IReadOnlyList<AnimationClip> Clips { get; }

    public AnimatorState? FindState(string name) => _statesByName.GetValueOrDefault(name);

    /// <summary>Returns the index of a parameter, or -1 if it is unknown.</summary>
    internal int IndexOf(string parameter) => _parameterIndex.GetValueOrDefault(parameter, -1);
}
