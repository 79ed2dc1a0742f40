namespace Vantor.Battle.Animations;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public abstract partial class BaseAnimModule
{
    /// <summary>Sets a parameter of the entity's animator to a whole number.</summary>
    public void SetInteger(string name, int value) => SetFloat(name, value);

    /// <summary>Whether the entity's animator has a parameter of this name.</summary>
    public bool IsParameterExist(string name) => animator != null && animator.Parameters.Any(parameter => parameter.Name == name);
}
