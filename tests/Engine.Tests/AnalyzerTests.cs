using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Vantor.Engine.Analyzers;

namespace Vantor.Engine.Tests;

/// <summary>Tests the two analyzers that run during the build. A case is an expression, and whether it may compile.</summary>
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
    [InlineData("thing is SceneObject", false)] // only tests for null, because "thing" always has this type
    [InlineData("thing is SceneObject found", false)]
    [InlineData("thing switch { null => 1, _ => 2 }", false)]
    [InlineData("generic?.Name", false)]
    [InlineData("thing.GetComponent<Component>()?.Name", false)]
    [InlineData("thing == null", true)]
    [InlineData("(object?)thing == null", true)]
    [InlineData("ReferenceEquals(thing, null)", true)]
    [InlineData("component is Transform", true)] // not only a test for null, because Transform is derived from Component
    [InlineData("component is Transform { ChildCount: 1 } found", true)]
    [InlineData("thing.Name ?? text?.Trim()", true)]
    public async Task Null_tests_that_miss_destroyed_objects_are_reported(string expression, bool isAllowed)
    {
        var source = $$"""
            #nullable enable
            using Vantor.Engine;
            class Sample<T> where T : Component
            {
                object? Test(SceneObject? thing, SceneObject other, Component? component, T? generic, string? text) => {{expression}};
            }
            """;
        Assert.Equal(isAllowed ? [] : ["ENGINE001"], await Analyze(source, new DestroyedIsNullAnalyzer()));
    }

    [Theory]
    [InlineData("Post(Kind.Mail, 0, new GuildMail())", true)]
    [InlineData("Post(Kind.Mail, 0, new Mail())", true)]
    [InlineData("Post(Kind.Mail, 0, mailOrNull)", false)]
    [InlineData("Post(Kind.Mail, 0, 3)", false)]
    [InlineData("Post(Kind.Mail)", false)]
    [InlineData("Post(Kind.Mail, 0, choice ? new Mail() : 3)", false)]
    [InlineData("Post(Kind.Number, 0, 3)", true)]
    [InlineData("Post(Kind.Number, 0, 3L)", false)]
    [InlineData("Post(Kind.MaybeMail, 0, mailOrNull)", true)]
    [InlineData("Post(Kind.MaybeMail)", true)]
    [InlineData("Post(Kind.Result, 7)", true)]
    [InlineData("Post(Kind.Result, 7, 3)", false)]
    [InlineData("Post(Kind.Mixed, 0, new Mail())", true)]
    [InlineData("Post(Kind.Mixed, 1, new Mail())", false)]
    [InlineData("Post(Kind.Mixed, 1, 3)", true)]
    [InlineData("Post(Kind.Mixed, 2)", true)]
    [InlineData("Post(Kind.Undeclared, 7)", true)]
    [InlineData("Post(Kind.Undeclared, 0, 3)", false)]
    [InlineData("Receive<Mail>(Kind.Mail)", true)]
    [InlineData("Receive<object>(Kind.Mail)", true)]
    [InlineData("Receive<GuildMail>(Kind.Mail)", false)]
    [InlineData("Receive<Mail>(Kind.MaybeMail)", false)]
    [InlineData("Receive<Mail?>(Kind.MaybeMail)", true)]
    [InlineData("Receive<int>(Kind.Mixed)", false)]
    [InlineData("Receive<object?>(Kind.Mixed)", true)]
    public async Task Bus_messages_with_a_wrong_payload_are_reported(string call, bool isAllowed)
    {
        // "When = 1" in the attribute: this payload is sent only with result 1.
        var source = $$"""
            #nullable enable
            using System;
            using Kind = SysMessageTypes;
            class Mail;
            class GuildMail : Mail;
            [AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
            class CarriesAttribute(Type? payload = null) : Attribute { public int When { get; set; } public bool MayBeNull { get; set; } }
            enum SysMessageTypes
            {
                [Carries(typeof(Mail))] Mail,
                [Carries(typeof(Mail), MayBeNull = true)] MaybeMail,
                [Carries(typeof(int))] Number,
                [Carries] Result,
                [Carries(typeof(Mail), When = 0), Carries(typeof(int), When = 1)] Mixed,
                Undeclared,
            }
            class Sample
            {
                static void Post(Kind kind, int result = 0, object? data = null) { }
                static void Receive<T>(Kind kind) { }
                void Test(Mail? mailOrNull, bool choice) => {{call}};
            }
            """;
        Assert.Equal(isAllowed ? [] : ["BUS001"], await Analyze(source, new BusPayloadAnalyzer()));
    }

    private static async Task<IEnumerable<string>> Analyze(string source, DiagnosticAnalyzer analyzer)
    {
        var compilation = CSharpCompilation.Create("sample", [CSharpSyntaxTree.ParseText(source)], _references, new(OutputKind.DynamicallyLinkedLibrary));
        Assert.DoesNotContain(compilation.GetDiagnostics(), error => error.Severity == DiagnosticSeverity.Error);
        return (await compilation.WithAnalyzers([analyzer]).GetAnalyzerDiagnosticsAsync()).Select(error => error.Id);
    }
}
