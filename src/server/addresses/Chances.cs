using System.Net;

namespace Glimmerix.Server;

/// The page behind the store's "Chances": the very weights that the packs on sale are drawn with.
static class Chances
{
    public const string Address = "chances";

    public static void Map(WebApplication app, Editions editions) =>
        app.MapGet($"/{Address}", () => Results.Content(Page(editions.Current), "text/html; charset=utf-8"));

    static string Page(Catalogue catalogue)
    {
        var grades = Enum.GetNames<CardGrade>();
        var rows = catalogue.Rows(Shelf.Packs.Table).Select(pack =>
        {
            var weights = Packs.Chances(catalogue, (Goods)pack.Number("paymentCategory"));
            var name = catalogue.Row("LocaleData", pack.Number("productName"))!;
            var cells = grades.Select(grade => FormattableString.Invariant($"<td>{100 * weights.Fraction(grade) / grades.Sum(weights.Fraction):0.##}%"));
            return $"<tr><th>{WebUtility.HtmlEncode($"{name.Text("enUS")} · {name.Text("koKR")}")}{string.Concat(cells)}";
        });
        return $$"""
            <!doctype html><title>Chances · 확률</title>
            <style>body{font:17px sans-serif;background:#FFF8EE;color:#1A1B3F;margin:3em}th,td{padding:.4em 1em;text-align:right}</style>
            <h1>Chances · 확률</h1><p>How likely each grade is, for every card of a pack. 카드 한 장마다 각 등급이 나올 확률입니다.
            <table><tr><td>{{string.Concat(grades.Select(grade => $"<th>{grade}"))}}{{string.Join('\n', rows)}}</table>
            <p><a href="/site/festival">Blue Hour Festival · 블루 아워 축제</a>
            """;
    }
}
