namespace Vantor.Engine.Tests;
public class Probe { [Fact] public void Works() => Assert.Equal(2, 1 + 1); }
