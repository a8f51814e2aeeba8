#:package Microsoft.CodeAnalysis.CSharp
#:property RunAnalyzers=false

// Names what is hard to search, read and review: lines that are too wide or empty for nothing, and statements that assign to three things and more.
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Text;

const int Width = 160, Sentence = 40;
int found = 0;
string[] folders = ["src", "bench", "build"];
foreach (string file in folders.SelectMany(static folder => Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories)).Order())
{
    var root = CSharpSyntaxTree.ParseText(File.ReadAllText(file)).GetRoot();
    var lines = root.GetText().Lines;
    bool isAfterNothing = true;
    foreach (var line in lines)
    {
        if (isAfterNothing && line.Span.IsEmpty)
            Tell(file, line, "Nothing is parted here. Take the empty line out.");
        isAfterNothing = line.Span.IsEmpty;
        if (line.Span.Length > Width && line.Span.Length - LongestText(root, line.Span) > Width)
            Tell(file, line, $"{line.Span.Length} letters, {Width} fit. Break the line at its outermost joint, or give a part of it a name.");
    }
    foreach (var assignment in root.DescendantNodes().OfType<AssignmentExpressionSyntax>())
        if (CountTargets(assignment) > 2 && !assignment.Ancestors().Any(static above => above is ConstructorDeclarationSyntax))
            Tell(file, lines.GetLineFromPosition(assignment.SpanStart), "Three things and more are assigned at once. Give each a line of its own.");
}
return found == 0 ? 0 : 1;

void Tell(string file, TextLine line, string what)
{
    found++;
    Console.WriteLine($"{file}:{line.LineNumber + 1}: {what}");
}

// What somebody reads in the game stays whole, however long it is: a line is measured without its longest sentence.
static int LongestText(SyntaxNode root, TextSpan line) => root.DescendantNodes(line)
    .Where(static node => node is InterpolatedStringExpressionSyntax || node.IsKind(SyntaxKind.StringLiteralExpression))
    .Select(text => text.Span.Intersection(line)!.Value.Length)
    .Where(static length => length >= Sentence)
    .DefaultIfEmpty()
    .Max();

// Those who change places, as in (a, b, c) = (b, c, a), cannot do so one after the other.
static int CountTargets(AssignmentExpressionSyntax assignment) => assignment switch
{
    { Left: TupleExpressionSyntax left, Right: TupleExpressionSyntax right } => Names(left).SequenceEqual(Names(right)) ? 0 : left.Arguments.Count,
    { RawKind: (int)SyntaxKind.SimpleAssignmentExpression, Right: AssignmentExpressionSyntax next } => 1 + CountTargets(next),
    _ => 1,
};

static IEnumerable<string> Names(TupleExpressionSyntax tuple) => tuple.Arguments.Select(static one => one.ToString()).Order();
