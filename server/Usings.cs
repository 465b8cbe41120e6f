global using MatchType = Rules.Match.MatchType;
