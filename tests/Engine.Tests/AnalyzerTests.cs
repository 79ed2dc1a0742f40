using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Vantor.Engine.Analyzers;

namespace Vantor.Engine.Tests;

public class AnalyzerTests
{
    private static readonly MetadataReference[] _references =
    [
        .. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            .Where(path => Path.GetFileName(path) is "System.Runtime.dll" or "System.Private.CoreLib.dll" or "Vantor.Engine.dll")
            .Select(path => MetadataReference.CreateFromFile(path)),
    ];

    [Theory]
    [InlineData("thing?.Name", false)]
    [InlineData("thing ?? other", false)]
    [InlineData("thing ??= other", false)]
    [InlineData("thing is null", false)]
    [InlineData("thing is not null", false)]
    [InlineData("thing is { }", false)]
    [InlineData("thing is { Layer: 3 }", false)]
    [InlineData("thing is SceneObject", false)]
    [InlineData("thing is SceneObject found", false)]
    [InlineData("thing switch { null => 1, _ => 2 }", false)]
    [InlineData("generic?.Name", false)]
    [InlineData("thing.GetComponent<Component>()?.Name", false)]
    [InlineData("thing == null", true)]
    [InlineData("(object?)thing == null", true)]
    [InlineData("ReferenceEquals(thing, null)", true)]
    [InlineData("component is Transform", true)]
    [InlineData("component is Transform { ChildCount: 1 } found", true)]
    [InlineData("thing.Name ?? text?.Trim()", true)]
    public async Task Tests_for_null_that_look_past_destroyed_objects_dont_compile(string expression, bool isFine)
    {
        var source = $$"""
            #nullable enable
            using Vantor.Engine;
            class Sample<T> where T : Component
            {
                object? Test(SceneObject? thing, SceneObject other, Component? component, T? generic, string? text) => {{expression}};
            }
            """;
        var compilation = CSharpCompilation.Create("sample", [CSharpSyntaxTree.ParseText(source)], _references, new(OutputKind.DynamicallyLinkedLibrary));
        Assert.DoesNotContain(compilation.GetDiagnostics(), error => error.Severity == DiagnosticSeverity.Error);

        var found = await compilation.WithAnalyzers([new DestroyedIsNullAnalyzer()]).GetAnalyzerDiagnosticsAsync();

        Assert.Equal(isFine ? [] : ["ENGINE001"], found.Select(error => error.Id));
    }
}
