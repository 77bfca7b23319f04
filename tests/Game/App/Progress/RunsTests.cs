namespace TessaSort.Tests.App;

public sealed class RunsTests
{
    const string Before = """{"Run":5,"Progress":1,"Paid":["1"]}""";

    [Theory]
    [InlineData(Before, """{"Run":5,"Progress":2,"Paid":["1"]}""", """{"Run":5,"Progress":2,"Paid":["1"]}""")]
    [InlineData("""{"Run":5,"Progress":2,"Paid":["1"]}""", Before, """{"Run":5,"Progress":2,"Paid":["1"]}""")]
    // The later run counts as a whole.
    [InlineData(
        """{"Run":9,"Progress":0,"Paid":[]}""",
        """{"Run":5,"Progress":2147483647,"Paid":["1","7"],"Owed":{}}""",
        """{"Run":9,"Progress":0,"Paid":[]}"""
    )]
    // One that nobody has brought to its end may still owe something.
    [InlineData(
        """{"Run":9,"Progress":3,"Paid":[]}""",
        """{"Run":5,"Progress":7,"Paid":[]}""",
        """{"Run":9,"Progress":3,"Paid":[],"Earlier":[{"Run":5,"Progress":7,"Paid":[]}]}"""
    )]
    // So may the same run, where only one device has ended it.
    [InlineData(
        """{"Run":5,"Progress":2147483647,"Paid":["1"],"Owed":{"2":20}}""",
        """{"Run":5,"Progress":7,"Paid":["1"],"Owed":{"2":20,"3":30}}""",
        """{"Run":5,"Progress":2147483647,"Paid":["1"],"Owed":{"2":20},"Earlier":[{"Run":5,"Progress":7,"Paid":["1","2"],"Owed":{"3":30}}]}"""
    )]
    // And what still waits to be paid goes on waiting.
    [InlineData(
        """{"Run":9,"Progress":3,"Paid":[],"Earlier":[{"Run":7,"Progress":1,"Paid":[]}]}""",
        """{"Run":7,"Progress":2,"Paid":["1"]}""",
        """{"Run":9,"Progress":3,"Paid":[],"Earlier":[{"Run":7,"Progress":2,"Paid":["1"]}]}"""
    )]
    // But what the earlier one still owes is not forgotten, unless both knew of it: then the other device has paid it.
    [InlineData(
        """{"Run":9,"Progress":0,"Paid":[]}""",
        """{"Run":5,"Progress":7,"Paid":["1"],"Owed":{"7":70}}""",
        """{"Run":9,"Progress":0,"Paid":[],"Earlier":[{"Run":5,"Progress":7,"Paid":["1"],"Owed":{"7":70}}]}"""
    )]
    // Of the same run the one that is further, and what was paid in either stays paid.
    [InlineData(
        """{"Run":5,"Progress":3,"Paid":["1","3"]}""",
        """{"Run":5,"Progress":4,"Paid":["1","2"],"State":4}""",
        """{"Run":5,"Progress":4,"Paid":["1","2","3"],"State":4}"""
    )]
    // So is what either owes.
    [InlineData(
        """{"Run":5,"Progress":3,"Paid":["1"],"Owed":{"2":20,"3":30}}""",
        """{"Run":5,"Progress":4,"Paid":["2"],"Owed":{"1":10,"4":40}}""",
        """{"Run":5,"Progress":4,"Paid":["2","1"],"Owed":{"4":40,"3":30}}"""
    )]
    [InlineData("", """{"Run":5,"Progress":4,"Paid":[]}""", """{"Run":5,"Progress":4,"Paid":[]}""")]
    [InlineData("""{"Run":5,"Progress":4,"Paid":[]}""", "damaged", """{"Run":5,"Progress":4,"Paid":[]}""")]
    public void Of_two_runs_one_counts(string here, string there, string merged) =>
        Assert.Equal(merged, Join.Run.Merge(Before, here, there));
}
