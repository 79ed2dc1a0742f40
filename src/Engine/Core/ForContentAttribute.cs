namespace Vantor.Engine;

/// <summary>
/// Marks a component that models and skins can add by its name. They can be downloaded, so a component with this mark must not
/// write files, start programs or send requests.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ForContentAttribute : Attribute;
