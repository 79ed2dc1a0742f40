namespace Vantor.Engine;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class SystemGroup
{
    /// <param name="name">Name of the system's class.</param>
    public ISystem? Find(string name) => _members.Find(member => member.System.GetType().Name == name).System;
}
